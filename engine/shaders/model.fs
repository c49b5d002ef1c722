out vec4 finalColor;
#ifdef LIT_CORNERS
in vec4 color;

void main()
{
    finalColor = color;
}
#else
in vec4 screen;
in vec3 point;
in vec3 normal;
in vec4 paint;
uniform vec3 eye;
uniform vec4 fall;
uniform float wind;
uniform float time;
uniform sampler2D image; // sunlight
uniform vec4 _TintColor;
uniform float _Active;
uniform float _Alpha;
uniform float _Haze;
#ifdef PICTURE
uniform sampler2D _MainTex;
in vec2 onPicture;
#endif
#ifdef CUTOFF
uniform float _Cutoff;
#endif
#ifdef COLORFILTER
uniform float _IsOutline;
#endif

void main()
{
    float alpha = _Alpha;
    vec3 color = paint.rgb;
#ifdef PICTURE
    vec4 picture = texture(_MainTex, onPicture);
    alpha *= picture.a;
#ifdef CUTOFF
    if (picture.a < _Cutoff) discard;
#endif
    color *= picture.rgb / max(picture.a, .004);
#endif
    if (snow > 0 && dot(normal, normal) > .05) color = underSnow(color, normalize(normal), point.xz, smoothstep(.05, .4, point.y) * .85);
    if (dot(normal, normal) > .05) color = lit(color, paint.a, normalize(normal), normalize(eye - point), mix(1, sunAt(point.y, screen, fall, image), wind));
    color = mix(color, litUp(underClouds(color, point.xz, time), paint, normal.y), wind);
    color = inHaze(color, _Haze);
#if defined(GREY)
    color = vec3(dot(color, vec3(.3, .59, .11)));
#elif defined(BLACK)
    color = vec3(0);
#elif defined(COLORFILTER)
    color = mix(color, mix(color * _TintColor.rgb, _TintColor.rgb, _IsOutline), _Active);
#else
    color = highlight(color, _TintColor, _Active);
#endif
    finalColor = vec4(color, 1) * alpha;
}
#endif
