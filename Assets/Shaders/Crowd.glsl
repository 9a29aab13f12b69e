// What a crowd's material may set.
uniform float _Drawings = 1;                // how many stand side by side in the picture
uniform vec4 _Chosen = vec4(0, 0, 0, 0);    // those that this crowd shows
uniform vec4 _Haze = vec4(0, 0, 0, 0);      // the colour of the air, and how much of it lies over the crowd
uniform float _Hop = 0;                     // how high they hop, as a share of their height
uniform float _Waddle = 0;                  // 1 for who walks, 0 for who stands
uniform float _Turn = 1;                    // 1 looks to the left, -1 to the right, and in between somebody turns

const float FEET = 0.0625;                  // their height in the picture
