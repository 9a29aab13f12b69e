#!/usr/bin/env node
'use strict';
// Decodes what was made and measures it: node check.js [-q]
const fs = require('fs');
const { execFileSync } = require('child_process');
const { loudness, truePeak, toDb } = require('./lib/dsp');
const { names, target } = require('./lib/list');

const quiet = process.argv.includes('-q');
const rules = { music: [-21.5, -19.5, 2], loops: [-20.5, -19.5, 2], ui: [-23.5, -16.3, 1], monsters: [-20.5, -16.3, 1],
    effects: [-20.5, -16.3, 1] };
// What the game plays louder than the rest, in dB.
const raised = { Recolor_end: 12 };
let faults = 0, bytes = 0;
for (const [group, [least, most, channels]] of Object.entries(rules)) {
  const levels = [], lengths = [];
  let top = -99;
  for (const name of names(group)) {
    const full = target(group, name);
    bytes += fs.statSync(full).size;
    const head = fs.readFileSync(full).subarray(0, 64), id = head.indexOf('vorbis');
    const info = id < 0 ? 'no Vorbis' : `${head.readUInt32LE(id + 11)} Hz, ${head[id + 10]} channels`;
    const raw = execFileSync('oggdec', ['-Q', '-R', '-b', '16', '-o', '-', full], { maxBuffer: 1 << 28 });
    const all = Float32Array.from(new Int16Array(raw.buffer.slice(raw.byteOffset, raw.byteOffset + raw.length)), v => v / 32768),
        n = all.length / channels;
    const x = Array.from({ length: channels }, (_, c) => Float32Array.from({ length: n }, (_, i) => all[i * channels + c]));
    const extra = raised[name] ?? 0, lufs = loudness(x) + extra, peak = truePeak(x) + extra,
        offset = Math.max(...x.map(c => Math.abs(c.reduce((a, b) => a + b, 0) / n)));
    const wrong = [];
    if (info !== `44100 Hz, ${channels} channels`) wrong.push(info);
    if (lufs < least || lufs > most) wrong.push('loudness');
    if (peak > -1) wrong.push('peak');
    if (offset > 0.002) wrong.push('offset ' + offset.toFixed(4));
    if (group === 'music' || group === 'loops') {
      // The step over the joint beside the steps that the sound takes anyway, and what it leaves to guess.
      for (const c of x) {
        const at = i => c[(i + n) % n], bend = i => Math.abs(at(i) - 2 * at(i + 1) + at(i + 2));
        let usual = 0;
        for (let i = -600; i < 600; i++) usual = Math.max(usual, Math.abs(i + 1) > 3 ? bend(i) : 0);
        const joint = Math.max(bend(-2), bend(-1));
        if (joint > usual * 1.1) wrong.push(`joint ${toDb(joint).toFixed(0)} dB, around it ${toDb(usual).toFixed(0)} dB`);
      }
    } else {
      if (Math.abs(x[0][0]) > 0.003 || Math.abs(x[0][n - 1]) > 0.003) wrong.push(`ends ${x[0][0].toFixed(3)} ${x[0][n - 1].toFixed(3)}`);
      if (x[0].subarray(0, 700).every(v => Math.abs(v) < 0.002)) wrong.push('late');
    }
    faults += wrong.length;
    levels.push(lufs); lengths.push(n / 44100); top = Math.max(top, peak);
    if (!quiet || wrong.length) {
      const measured = `${(n / 44100).toFixed(2).padStart(6)} s ${lufs.toFixed(1)} LUFS ${peak.toFixed(1)} dBTP`;
      console.log(`${group}/${name}`.padEnd(34) + measured, wrong.join(', '));
    }
  }
  const range = (list, digits) => `${Math.min(...list).toFixed(digits)} to ${Math.max(...list).toFixed(digits)}`;
  console.log(`${group}: ${levels.length} files, ${range(levels, 1)} LUFS, peak ${top.toFixed(1)} dBTP, ${range(lengths, 2)} s`);
}
console.log(`${(bytes / 1e6).toFixed(1)} MB, ${faults} faults`);
process.exit(faults ? 1 : 0);
