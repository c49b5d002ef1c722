in vec3 color;
in vec4 screen;
uniform sampler2D image; // sunlight
#ifdef PICTURE
uniform sampler2D _MainTex;
uniform sampler2D _Mask;
uniform float _Alpha;
uniform vec4 _TintColor;
uniform float _Active;
uniform float _RepeatX;
uniform float _RepeatY;
in vec2 onPicture;
#endif
out vec4 finalColor;

void main()
{
#ifdef PICTURE
    vec4 picture = texture(_MainTex, onPicture * vec2(_RepeatX, _RepeatY));
    float alpha = picture.a * texture(_Mask, onPicture).a * _Alpha;
    vec3 seen = highlight(color * picture.rgb / max(picture.a, .004), _TintColor, _Active);
    finalColor = vec4(inShadow(seen, image, screen), 1) * alpha;
#else
    finalColor = vec4(inShadow(color, image, screen), 1);
#endif
}
