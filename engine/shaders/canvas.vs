layout(location = 0) in vec2 place;
layout(location = 1) in vec2 point;
layout(location = 2) in vec4 color;
layout(location = 3) in vec3 look;
uniform vec2 window;
out vec2 atPixel, atPoint;
flat out vec3 greyFlatLevel;
out vec4 tintColor;

void main()
{
    atPixel = place;
    atPoint = point;
    tintColor = color;
    greyFlatLevel = look;
    gl_Position = vec4(place / window * 2 - 1, 0, 1);
}
