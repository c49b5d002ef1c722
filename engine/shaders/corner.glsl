layout(location = 0) in vec3 cornerPosition;
layout(location = 1) in vec4 cornerNormal; // and half its sway
layout(location = 2) in vec4 cornerPaint; // and its shine
layout(location = 3) in vec2 cornerImage;
uniform mat4 place;
uniform mat4 camera;
uniform float time;
uniform float wind; // none on the canvas
uniform vec4 fall; // how sunlight falls through the picture on its way down by 1
