in vec2 onPicture;
in vec4 paint;
in float cover;
uniform sampler2D _MainTex;
uniform float _Alpha;
uniform float _AtNight;
out vec4 finalColor;

void main()
{
    vec4 picture = texture(_MainTex, onPicture);
    vec3 light = mix(vec3(1), daylight, cover); // what glows needs none
    finalColor = vec4(picture.rgb * paint.rgb * light, picture.a * cover) * paint.a * _Alpha * mix(1, darkness(), _AtNight);
}
