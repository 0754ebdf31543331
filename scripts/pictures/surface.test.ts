/*
 * The tests build a triangle mesh of a unit sphere with skin and check it against known geometry.
 * A mesh holds flat coordinates in p and vertex ids in t, three to a triangle, so the helpers turn
 * ids into points and triangle lists into areas. The first test checks the closed skin, the second
 * what cut, walls and take make of it. Both start from a fresh ball and share no state.
 */
import { cut, skin, take, walls } from './surface.mjs';

type Point = [number, number, number];
type Mesh = { p: number[]; n: number[]; t: number[] };

/**
 * Vertex id 2 reads entries 6, 7 and 8 of p.
 */
const corner = ({ p }: Mesh, id: number) => [0, 1, 2].map((o) => p[id * 3 + o] as number) as Point;

function area(mesh: Mesh, triangles: number[]) {
  let sum = 0;
  for (let i = 0; i < triangles.length; i += 3) {
    const [a, b, c] = triangles.slice(i, i + 3).map((id) => corner(mesh, id)) as [Point, Point, Point];
    // Two edges leave corner a; half the length of their cross product is the triangle's area.
    const [u, v] = [b, c].map((end) => end.map((value, o) => value - (a[o] as number))) as [
      number[],
      number[],
    ];
    const [ux, uy, uz] = u as [number, number, number];
    const [vx, vy, vz] = v as [number, number, number];
    sum += Math.hypot(uy * vz - uz * vy, uz * vx - ux * vz, ux * vy - uy * vx) / 2;
  }
  return sum;
}

const ball = (): Mesh =>
  skin(
    (x: number, y: number, z: number) => Math.hypot(x, y, z) - 1,
    [
      [-1.2, 1.2],
      [-1.2, 1.2],
      [-1.2, 1.2],
    ],
    0.1,
  );

test('a skin is closed, lies on the surface and faces outwards', () => {
  const mesh = ball();
  for (let id = 0; id < mesh.p.length / 3; id++) expect(Math.hypot(...corner(mesh, id))).toBeCloseTo(1, 3);
  expect(area(mesh, mesh.t) / (4 * Math.PI)).toBeCloseTo(1, 2);
  expect(walls(mesh, mesh.t, 0.1).t).toHaveLength(0);
  const [a, b, c] = mesh.t.slice(0, 3).map((id) => corner(mesh, id)) as [Point, Point, Point];
  const normal = [1, 2, 0].map((o, i) => {
    // The index pairs (1, 2), (2, 0) and (0, 1) give the x, y and z of the cross product in turn.
    const q = [2, 0, 1][i] as number;
    const edge = (end: number[], axis: number) => (end[axis] as number) - (a[axis] as number);
    return edge(b, o) * edge(c, q) - edge(b, q) * edge(c, o);
  });
  // On a sphere around the origin a corner is also the outward direction, so a positive dot
  // product proves the winding.
  expect(normal.reduce((sum, value, o) => sum + value * (a[o] as number), 0)).toBeGreaterThan(0);
});

test('cutting loses nothing and follows the line', () => {
  const mesh = ball();
  const whole = area(mesh, mesh.t);
  // The first list is the side where the function is negative, here y below 0.33.
  const [inside, outside] = cut(mesh, mesh.t, (_x: number, y: number) => y - 0.33) as [number[], number[]];
  expect(area(mesh, inside) + area(mesh, outside)).toBeCloseTo(whole, 6);
  const heights = (triangles: number[]) => triangles.map((id) => corner(mesh, id)[1]);
  expect(Math.max(...heights(inside))).toBeCloseTo(0.33, 3);
  expect(Math.min(...heights(outside))).toBeCloseTo(0.33, 3);
  // The walls of the hole run along the same line, towards the middle.
  const rim = walls(mesh, inside, 0.2) as Mesh;
  const piece = take(mesh, inside) as Mesh;
  expect(rim.t.length).toBeGreaterThan(0);
  // Walls 0.2 deep lead from radius 1 to 0.8. The map visits coordinates, so i / 3 rounded down is
  // the vertex.
  expect(Math.min(...rim.p.map((_, i) => Math.hypot(...corner(rim, Math.floor(i / 3)))))).toBeCloseTo(0.8, 2);
  expect(area(piece, piece.t)).toBeCloseTo(area(mesh, inside), 6);
});
