using larkmoor.art.content;
using larkmoor.art.languages;

namespace larkmoor.art.checks;

/// <summary>What stands in resources/languages, and whether a language is whole that players can choose.</summary>
static class LanguageChecks
{
    /// <summary>A few texts may be new; nobody holds back a quest until it is told in nine languages.</summary>
    const double Tolerated = 0.02;

    public static IEnumerable<Fault> Offered(Known known)
    {
        var all = SourceText.All();
        foreach (string locale in Languages.offered.Keys.Except(Languages.beside))
        {
            var file = Translations.Load(locale);
            int missing = all.Count(text => Translations.Find(file, text) == null);
            if (missing > all.Count * Tolerated) yield return new(Translations.FolderOf(locale), 0, $"{missing} of {all.Count} texts are missing in a language that players can choose. \"words\" of the art program writes them down.");
        }
    }

    public static IEnumerable<Fault> Slips(Known known)
    {
        var all = SourceText.All();
        return
            from locale in Languages.all.Skip(Languages.beside.Length)
            let file = Translations.Load(locale)
            from text in all
            let translated = Translations.Find(file, text)
            where translated != null
            from slip in Reader.Read(locale, text, translated)
            select new Fault(Translations.NameOf(locale, text), 0, $"\"{text.English}\": {slip}");
    }
}
