in vec3 point;
in vec3 normal;
in vec4 paint;
uniform vec3 eye;
uniform vec4 _TintColor;
uniform float _Active;
uniform float _Alpha;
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
out vec4 finalColor;

vec3 lit(vec3 base, vec3 n)
{
    vec3 view = normalize(eye - point);
    float shine = paint.a, edge = 1 - max(dot(n, view), 0);
    float rim = edge * edge * edge * (n.y * .4 + .6) * min(shine * 5, 1);
    float gloss = pow(max(dot(n, normalize(toSun + view)), 0), 24);
    return sqrt(base * base * lightOn(n) + skyLight * rim * .35 + sunLight * gloss * shine * .5); // light adds up properly on squared colours
}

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
    if (dot(normal, normal) > .1) // flat pictures of a 2D world have no normal and are shown as they are
#endif
    color = lit(color, normalize(normal));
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
