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
        var effect = data.Effect;
        var part = effect == null ? new Part(data.Name) : new Particles(effect, effect.Picture == "" ? null : findPicture?.Invoke(effect.Picture), data.Name);
        (part.Position, part.Rotation, part.Scale) = (data.Position, data.Rotation, data.Scale);
        part.Rest = Placement.Of(part);
        (part.Mesh, part.Simple) = (data.Mesh, data.Simple);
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
