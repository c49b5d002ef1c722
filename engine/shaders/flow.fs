// Pictures that flow: rivers, waves, falling water, fire. A normal map bends them, an alpha map frays their edges.
in vec2 onPicture;
in vec3 paint;
uniform float time;
uniform sampler2D _MainTex;
uniform sampler2D _NormalMap;
uniform sampler2D _AlphaMap;
uniform vec4 _Repeat1;
uniform vec4 _Speed1;
uniform float _NormalDisplacement1;
uniform float _NormalSpeed;
uniform float _SpeedsFactor;
uniform float _Alpha;
uniform vec4 _AlphaRepeat;
uniform vec4 _TintColor;
uniform float _Active;
#ifdef TWO_LAYERS
uniform vec4 _Repeat2;
uniform vec4 _Speed2;
uniform float _NormalDisplacement2;
#endif
out vec4 finalColor;

void main()
{
    vec2 bend = texture(_NormalMap, onPicture + vec2(.7, 1) * _NormalSpeed * time).rg - .5;
    vec4 picture = texture(_MainTex, onPicture * _Repeat1.xy + _Speed1.xy * _SpeedsFactor * time + bend * _NormalDisplacement1);
#ifdef TWO_LAYERS
    vec4 second = texture(_MainTex, onPicture * _Repeat2.xy + _Speed2.xy * _SpeedsFactor * time + bend.yx * _NormalDisplacement2);
    picture = second + picture * (1 - second.a * .5);
    picture /= max(picture.a, 1);
#endif
    float alpha = texture(_AlphaMap, onPicture * _AlphaRepeat.xy).a * _Alpha;
    vec3 color = highlight(paint * picture.rgb, _TintColor, _Active);
    finalColor = vec4(color, picture.a) * alpha;
}
