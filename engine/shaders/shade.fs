in vec2 shade;
out vec4 finalColor;

void main()
{
    float dark = smoothstep(0.0, 1.0, shade.x);
    finalColor = vec4(1 - .46 * dark, 1 - dark * shade.y / 8, 1, 1); // the sunlight that is left on the ground, and above how many eighths it is whole
}
