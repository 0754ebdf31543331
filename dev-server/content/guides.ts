/*
 * Builds the list of guides from the text files in a folder beside this code. The file name
 * becomes the id and slug, the header lines give details such as the title and tags, and the rest
 * becomes the content.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { pictureUrl } from '../files/pictures';
import { defineStore } from '../kit/serverState';
import { daysAgo } from '../kit/time';

/**
 * Relative to this module, so the working directory of the server doesn't matter.
 */
const folder = join(__dirname, 'guides');

/** Latest first. Each file has a header, an empty line and the text. */
export const guidesIn = defineStore((state) =>
  readdirSync(folder)
    .map((file) => {
      // The first part is the header. Later empty lines belong to the text, so the join below puts
      // them back between the paragraphs.
      const [header = '', ...paragraphs] = readFileSync(join(folder, file), 'utf8').split('\n\n');
      // The m flag lets ^ and $ match at each header line. A missing field gives '', so a guide
      // without days counts as 0 days old.
      const getHeaderField = (name: string) => new RegExp(`^${name}: (.*)$`, 'm').exec(header)?.[1] ?? '';
      // A file called first-car.md gets the slug first-car.
      const slug = basename(file, '.md');
      return {
        id: slug,
        slug,
        title: getHeaderField('title'),
        excerpt: getHeaderField('excerpt'),
        coverImage: pictureUrl(state, getHeaderField('cover')),
        tags: getHeaderField('tags').split(', '),
        publishedAt: daysAgo(Number(getHeaderField('days'))),
        content: paragraphs.join('\n\n'),
      };
    })
    .sort((a, b) => b.publishedAt.localeCompare(a.publishedAt)),
);
