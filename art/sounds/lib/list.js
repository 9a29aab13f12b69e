'use strict';
// Every sound by group, and the file where the game looks for it.
const path = require('path');

const pieces = { MenuMusic: ['music', 'menu', 6], battleThemeA: ['music', 'battle', 6], ChestOpenLoop: ['loops', 'chest', 8] };
const effects = { ui: 'ui', monsters: 'monsters', effects: 'battle' };
const folders = { music: 'Sounds', loops: 'Sounds', ui: 'Sounds', monsters: 'MonsterSounds', effects: 'SFX' };

const recipes = group => Object.entries(require('../effects/' + effects[group]));
const names = group => effects[group]
  ? recipes(group).map(([name]) => name).sort()
  : Object.keys(pieces).filter(name => pieces[name][0] === group);
const target = (group, name) => path.join(__dirname, '../../../Assets', folders[group], name + '.ogg');

module.exports = { pieces, effects, recipes, names, target };
