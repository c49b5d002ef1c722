/*
 * Builds one scene in the constructor and redraws it on each Draw with a growing clock. The land
 * goes in first, then a row of figures for each sex, where a figure is a body model plus one piece
 * from each shop tab, all at the same spot. Read loads each model and gives it the current turn,
 * so the land, read before turn is set, is not rotated with the figures.
 */
using larkmoor.server;

namespace larkmoor.desktop;

/// <summary>The whole wardrobe at once: men behind, women in front, and between them they wear every piece that there is.</summary>
public sealed class Parade : StageHooks
{
    const float Apart = .82f, Height = 7.2f;
    static readonly Vector3 middle = new(23.5f, 0, 21.5f);

    readonly Package package = Game.Assets();
    readonly SpriteBook pictures;
    readonly Node world = new("World");
    readonly Quaternion turn;

    public Parade(App app)
    {
        pictures = new(package);
        var land = Read("home_location", default);
        land.Find("SkyWinterSeason")?.Active = false; // or snow would lie on every hat
        world.Add(land);
        var content = Content.Share(Path.Combine(AppContext.BaseDirectory, "assets", "web"));
        var tabs = content.Settings["avatar_customization_settings"]["tabs"].Select(tab => tab.getText("name")).ToArray();
        var forward = DemoWorld.Look(middle, Height, 1).Forward;
        // Turns a model's +X axis to -forward: with forward along -X the angle is 0.
        turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(forward.Z, -forward.X)); // towards us
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, forward));
        var back = Vector3.Normalize(forward with { Y = 0 });
        foreach (var (sex, code, row) in new[] { ("male", 2, 1), ("female", 1, -1) })
        {
            // One array per tab, ordered by id. No tab may be empty for either sex, as the index
            // below is taken modulo its length.
            var pieces = tabs.Select(tab => content.Items.byId.Values.Where(item => item.sex == code && item.shopDepartment == tab).OrderBy(item => item.id).Select(item => item.modelName!).ToArray()).ToArray();
            int people = pieces.Max(tab => tab.Length);
            // The longest tab sets the head count and shorter ones start over: with tabs of 5 and
            // 3, figure 3 wears piece 3 % 3 = 0. Five figures stand at -1.64 to 1.64 around the
            // middle.
            for (int i = 0; i < people; i++)
                foreach (string part in pieces.Select(tab => tab[i % tab.Length]).Prepend(sex + "_body"))
                    world.Add(Read(part, middle + right * ((i - (people - 1) / 2f) * Apart) + back * (row * 1.05f)));
        }

        var renderer = new Renderer(app.Graphics) { Background = new(.55f, .78f, .93f, 1) };
        float time = 0;
        app.Draw += () =>
        {
            time += app.FrameTime;
            renderer.Draw(world, DemoWorld.Look(middle + new Vector3(0, .5f, 0), Height, (float)app.Width / app.Height), time, app.Width, app.Height);
        };
    }

    Model Read(string name, Vector3 place)
    {
        var model = new Model(ModelFile.Read(new MemoryStream(package.Read(name + ".fbx"))), name, picture => pictures[picture].Texture) { Position = place, Rotation = turn };
        if (model.Clips.FirstOrDefault(clip => clip.Name == "idle") is { } idle) new ClipPlayer(model, idle) { Wrap = Wrap.Loop }.Play();
        return model;
    }
}
