/*
 * Picks a command by the number and wording of the arguments and hands the rest to the class that
 * does the work. What that returns becomes the exit code of the program.
 */
using larkmoor.art;

// The first row that fits wins, so narrow rows stand above wide ones. "gallery maps out" meets its
// own row, "gallery out" the one with a single folder, and "gallery world out" falls through to
// the last, which gets "world" and "out". In "layout" the locale is a slice that may be empty:
// then en_US is used.
return args switch
{
    ["build", var folder] => Builder.Run(folder),
    ["check"] => Builder.Check(),
    ["icon", var file] => larkmoor.art.icons.ProgramIcon.Save(file),
    ["layout", var name] => larkmoor.art.layouts.LayoutWriter.Print(name),
    ["layout", var name, var file, .. var locale] => larkmoor.art.ui.Gallery.Show(name, file, locale.FirstOrDefault("en_US")),
    ["words", var locale, var folder] => larkmoor.art.languages.WorkFiles.Write(locale, folder),
    ["take", var locale, var folder] => larkmoor.art.languages.WorkFiles.Take(locale, folder),
    ["gallery", "maps", var folder] => larkmoor.art.ui.EventMaps.Save(folder),
    ["gallery", "film", var folder] => larkmoor.art.ui.LampFilm.Save(folder),
    ["gallery", "sounds", var folder, .. var names] => larkmoor.art.sounds.Scope.Run(folder, names),
    ["listen", var file] => larkmoor.art.sounds.Recording.Measure(file),
    ["gallery", var folder] => larkmoor.art.ui.Gallery.Run(folder),
    ["gallery", .. var what] => larkmoor.art.world.Gallery.Run(what),
    _ => Help(),
};

// Reached by an unknown command and by a wrong number of arguments, such as "build" without a
// folder.
static int Help()
{
    // Written by hand beside the switch above: a new command needs a row in both.
    Console.WriteLine("""
        build FOLDER                   makes all assets that changed and writes them into the folder
        check                          finds names in resources/ and in the code that lead nowhere
        icon FILE                      the icon of the Windows program
        layout NAME                    a window's layout in the form that the game reads
        layout NAME FILE [LOCALE]      a picture of a window as its layout describes it, in any language
        words LOCALE FOLDER            writes what a language lacks into the folder, for its translator (resources/LANGUAGES.md)
        take LOCALE FOLDER             reads the translations beside it, says what is wrong, and keeps the others
        gallery FOLDER                 pictures of the interface kit, of all icons, and of all sounds
        gallery maps FOLDER            pictures of the maps of campaigns
        gallery film FOLDER            the layers of the evening on which the great lamp burns again
        gallery sounds FOLDER [NAME]   the sounds as files for any player, and a picture of how loud they are and what they hold
        listen FILE                    how loud a player had it, minute by minute (./stage --heard FILE)
        gallery world FOLDER           pictures of all models, and of the land around the farm
        gallery land FOLDER            pictures of the land alone
        gallery FILE HEIGHT NAME...    a picture of the models with these names, seen from a height
        """);
    // Differs from the 1 of a failed build, so a script can tell a mistyped command from faults in
    // the content.
    return 2;
}
