namespace tamvik;

/// <summary>The programs behind the materials' shaders, each built when it is first drawn with.</summary>
sealed class ProgramBook(Graphics graphics)
{
    const string Head = "#version 330\n";

    readonly Dictionary<(ShaderKind, bool Picture, bool Ground), Shader> programs = [];
    Shader? shade;

    public Shader For(Material material)
    {
        bool hasPicture = material.Values.Picture(Property.Picture) is { IsPaint: false };
        var key = (material.Kind, hasPicture, material.Get(Property.Ground).X != 0);
        return programs.TryGetValue(key, out var program) ? program : programs[key] = Build(key);
    }

    /// <summary>The program that draws shadows, which is no material's.</summary>
    public Shader Shade => shade ??= graphics.ProgramOf(Head + Text("shade.vs"), Head + Text("shade.fs"));

    Shader Build((ShaderKind Kind, bool Picture, bool Ground) key)
    {
        var defines = key.Kind.Defines.ToList();
        if (key.Picture || key.Kind.File == "flow") defines.Add("PICTURE");
        else if (graphics.InSoftware && key.Kind.File == "model" && defines.All(name => name is "GUST" or "STRETCH" or "CUTOFF")) defines.Add("LIT_CORNERS");

        string file = key.Ground ? "ground" : key.Kind.File, head = Head + string.Concat(defines.Select(name => $"#define {name}\n")) + Text("light.glsl");
        return graphics.ProgramOf(head + Text("corner.glsl") + Text(file + ".vs"), head + Text(file + ".fs"));
    }

    public static string Text(string file)
    {
        using var stream = typeof(ProgramBook).Assembly.GetManifestResourceStream("shaders/" + file) ?? throw new FileNotFoundException($"There is no shader text {file}.");
        return new StreamReader(stream).ReadToEnd();
    }
}
