#!/usr/bin/env node
'use strict';
// Makes every sound of the game: node make.js [name …]
const fs = require('fs'), os = require('os'), path = require('path');
const { execFileSync } = require('child_process');
const { mix } = require('./lib/mix');
const { finish } = require('./lib/fx');
const { writeWav } = require('./lib/wav');
const { pieces, effects, recipes, names, target } = require('./lib/list');

const wanted = process.argv.slice(2);
const all = [...Object.keys(pieces), ...Object.keys(effects).flatMap(names)];
const unknown = wanted.filter(name => !all.includes(name));
if (unknown.length) {
  console.error(`No recipe is called ${unknown.join(', ')}`);
  process.exit(1);
}

function save(group, name, channels, quality) {
  const wav = path.join(os.tmpdir(), `monster-five-${process.pid}.wav`), ogg = target(group, name);
  fs.mkdirSync(path.dirname(ogg), { recursive: true });
  writeWav(wav, channels);
  // A fixed serial number gives the same file for the same sound.
  execFileSync('oggenc', ['-Q', '-s', '5', '-q', String(quality), '-t', name, '-o', ogg, wav]);
  fs.unlinkSync(wav);
  console.log(`${group}/${name} ${(channels[0].length / 44100).toFixed(2)} s`);
}

(async () => {
  const asked = name => !wanted.length || wanted.includes(name);
  for (const [name, [group, file, quality]] of Object.entries(pieces)) {
    if (!asked(name)) continue;
    const piece = require('./music/' + file);
    save(group, name, await mix(piece.score(), piece), quality);
  }
  for (const group of Object.keys(effects))
    for (const [name, recipe] of recipes(group))
      if (asked(name)) save(group, name, [finish(await recipe.make(), recipe.level, recipe)], 5);
})().catch(error => {
  console.error(error.code === 'ENOENT' ? `${error.path} is missing; README.md names the packages` : error.message);
  process.exit(1);
});
