namespace larkmoor.art;

/// <summary>Makes all assets, in parallel.</summary>
static class Builder
{
    public static int Run(string folder)
    {
        var assets = Makers.Assets().ToList();
        var twice = assets.GroupBy(asset => asset.File).Where(group => group.Count() > 1).ToList();
        foreach (var group in twice) Console.Error.WriteLine($"art: error: two assets are called {group.Key}: {string.Join(", ", group.Select(asset => asset.Name))}");
        if (twice.Count > 0) return 1;

        Parallel.ForEach(assets, asset =>
        {
            var path = Path.Combine(folder, asset.Name);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, asset.Make());
        });
        return 0;
    }
}
