out vec3 point;
out float shore; // how far the shore is, in tiles
out vec4 screen;

void main()
{
    point = (place * vec4(cornerPosition, 1)).xyz;
    shore = cornerImage.x;
    screen = gl_Position = camera * vec4(point, 1);
}
