namespace larkmoor.art.ui;

/// <summary>Pictures to judge the interface by.</summary>
public static class Gallery
{
    public static int Run(string folder)
    {
        if (Npm.Fetch() is { } trouble)
        {
            Console.Error.WriteLine(trouble);
            return 1;
        }
        Directory.CreateDirectory(folder);
        Overview.Save([.. Skin.Pictures()], Path.Combine(folder, "kit.png"));
        var preview = new Preview([.. Skin.Pictures(), .. Icons.Pictures(), Backdrop.Farm()]);
        preview.Save(Screens.Hud(), Path.Combine(folder, "hud.png"));
        preview.Save(Screens.Factory(), Path.Combine(folder, "factory.png"));
        preview.Save(Screens.Shop(), Path.Combine(folder, "shop.png"));
        return 0;
    }
}
