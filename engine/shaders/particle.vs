out vec2 onPicture;
out vec4 paint;
out float cover;

void main()
{
    onPicture = cornerImage;
    paint = cornerPaint; // particles have no shine: this is their opacity
    cover = 1 - cornerNormal.w * 2; // and they do not sway: this is their glow
    gl_Position = camera * place * vec4(cornerPosition, 1);
}
