out vec2 onPicture;
out vec4 paint;

void main()
{
    onPicture = cornerImage;
    paint = cornerPaint; // particles have no shine: this is their opacity
    gl_Position = camera * place * vec4(cornerPosition, 1);
}
