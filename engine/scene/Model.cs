namespace tamvik;

/// <summary>A model out of a file, ready to stand in the world. Copies share its meshes and clips.</summary>
public class Model : Node
{
    /// <param name="findPicture">Gives the picture of a file name, for materials that have one.</param>
    public Model(ModelFile file, string name = "", Func<string, Texture?>? findPicture = null) : base(name)
    {
        Clips = file.Clips;
        foreach (var part in file.Parts) Add(Build(part, findPicture));
        if (file.Shadow != null) Add(new Shadow(file.Shadow));
    }

    Model(IReadOnlyList<Clip> clips) => Clips = clips;

    public IReadOnlyList<Clip> Clips { get; }

    protected override Node Copy() => new Model(Clips);

    static Part Build(ModelPart data, Func<string, Texture?>? findPicture)
    {
        var part = new Part(data.Name) { Position = data.Position, Rotation = data.Rotation, Scale = data.Scale, Mesh = data.Mesh, Simple = data.Simple };
        if (data.Mesh != null) part.Materials.Add(Build(data.Material, findPicture));
        if (data.Shadow != null) part.Add(new Shadow(data.Shadow));
        foreach (var child in data.Children) part.Add(Build(child, findPicture));
        return part;
    }

    static Material Build(ModelMaterial data, Func<string, Texture?>? findPicture)
    {
        var picture = data.Image == "" ? null : findPicture?.Invoke(data.Image);
        var material = new Material(data.Shader) { Name = data.Name, Picture = picture ?? Texture.Paint(data.Name) };
        foreach (var (property, value) in data.Values) material.Set(property, value);
        return material;
    }
}
