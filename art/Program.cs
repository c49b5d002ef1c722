using larkmoor.art;

return args switch
{
    ["build", var folder] => Builder.Run(folder),
    ["gallery", .. var what] => larkmoor.art.world.Gallery.Run(what),
    _ => Help(),
};

static int Help()
{
    Console.WriteLine("""
        build FOLDER    makes all assets that changed and writes them into the folder
        """);
    return 2;
}
