using System.Text.RegularExpressions;
using engine.core.gameobject.core;

namespace larkmoor.gameobjects.objects;

/// <summary>Stands there and looks good.</summary>
public partial class DecorObjectBase(int typeId) : ObjectBase(typeId)
{
    public override string model3dPath => model3dName == "" ? "" : $"decor/{familyOf(model3dName)}/";

    /// <summary>"bench" for "bench_2r90".</summary>
    public static string familyOf(string modelName) => variant().Replace(modelName, "");

    [GeneratedRegex(@"_\d+\w*")]
    private static partial Regex variant();
}
