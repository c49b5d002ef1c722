uniform vec3 eye;
uniform vec4 _TintColor;
uniform float _Active;
uniform float _Alpha;
uniform float _Haze;
#ifdef LIT_CORNERS
uniform sampler2D image; // sunlight
out vec4 color;
#else
out vec4 screen;
out vec3 point;
out vec3 normal;
out vec4 paint;
#endif
#ifdef PICTURE
uniform vec4 _MainTex_ST;
out vec2 onPicture;
#endif
#ifdef GUST
uniform float _Amplitude;
uniform float _Speed;
uniform float _DirectionAngle;
uniform float _ObjectHeight;
uniform float _CustomTime;
#endif
#ifdef STRETCH
uniform float _DeformFactor;
uniform float _ObjectHeight;
#endif

void main()
{
    vec3 at = (place * vec4(cornerPosition, 1)).xyz;
    float gust = wave(time * 1.6 + at.x * .7 + at.z * .5) + .4 * wave(time * 3.7 + at.x * 3 + at.z * 2);
    at.xz += vec2(.07, -.04) * gust * wind * cornerNormal.w * max(at.y, 0);
#ifdef GUST
    float bend = clamp(at.y / max(_ObjectHeight, .01), 0, 1);
    float phase = _Speed * _CustomTime * 3;
    vec2 way = vec2(cos(radians(_DirectionAngle)), sin(radians(_DirectionAngle)));
    at.xz += way * _Amplitude * bend * bend * (sin(phase) + .3 * sin(phase * 2.3 + at.x * 4 + at.z * 3));
#endif
#ifdef STRETCH
    at.y = min(at.y, 0) + max(at.y, 0) * mix(1, _DeformFactor, clamp(at.y / max(_ObjectHeight, .01) + .5, 0, 1));
#endif
    gl_Position = camera * vec4(at, 1);
    vec3 up = mat3(place) * cornerNormal.xyz;
    float steep = length(up); // 0 for flat pictures, which are shown as they are
    up /= max(steep, 1e-6);
#ifdef LIT_CORNERS
    vec3 seen = cornerPaint.rgb;
    if (snow > 0 && steep > 0) seen = underSnow(seen, up, at.xz, smoothstep(.05, .4, at.y) * .85);
    if (steep > 0) seen = lit(seen, cornerPaint.a, up, normalize(eye - at), mix(1, sunAt(at.y, gl_Position, fall, image), wind));
    seen = mix(seen, litUp(underClouds(seen, at.xz, time), cornerPaint, up.y), wind);
    color = vec4(highlight(inHaze(seen, _Haze), _TintColor, _Active), 1) * _Alpha;
#else
    screen = gl_Position;
    point = at;
    normal = up;
    paint = cornerPaint;
#endif
#ifdef PICTURE
    onPicture = cornerImage * _MainTex_ST.xy + _MainTex_ST.zw;
#endif
}
