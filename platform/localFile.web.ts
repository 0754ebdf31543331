/*
 * Reads files by fetching their URI into a `Blob`, anew for each call.
 */
import type * as phone from './localFile';

const readBlob = async (uri: string) => (await fetch(uri)).blob();

export const getFileSize: typeof phone.getFileSize = async (uri) => (await readBlob(uri)).size;

// `Blob.text()` removes the byte order mark.
export const readFileText: typeof phone.readFileText = async (uri) => (await readBlob(uri)).text();

/**
 * The outer `Blob` replaces the fetched type with `type`.
 */
export const readFileBody: typeof phone.readFileBody = async (uri, type) =>
  new Blob([await readBlob(uri)], { type });

/**
 * The field is added only after the file has been read, so await this before sending the form.
 */
export const appendFileToForm: typeof phone.appendFileToForm = async (form, field, { uri, name, type }) => {
  form.append(field, new Blob([await readBlob(uri)], { type: type || 'application/octet-stream' }), name);
};
