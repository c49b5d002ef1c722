namespace larkmoor.art.content;

static class Russian
{
    /// <summary>
    /// A name as that to which something is done: "старая мельница" is looked at as "старую мельницу". The words before the noun change with it,
    /// those after it don't. Living creatures of male gender need a text of their own.
    /// </summary>
    public static string Object(string name)
    {
        string[] words = name.Split(' ');
        for (int i = 0; i < words.Length; i++)
        {
            string word = words[i];
            switch (word)
            {
                case [.., 'а', 'я']: words[i] = word[..^2] + "ую"; continue;
                case [.., 'ы' or 'и' or 'о', 'й' or 'е']: continue;
                case [.., 'а']: words[i] = word[..^1] + "у"; break;
                case [.., 'я']: words[i] = word[..^1] + "ю"; break;
            }
            break;
        }
        return string.Join(' ', words);
    }
}
