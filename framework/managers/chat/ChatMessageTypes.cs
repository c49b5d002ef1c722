namespace engine.core.managers.chat;

/// <summary>What the text of a message means.</summary>
public enum ChatMessageTypes
{
    TEXT = 10,

    /// <summary>A sticker, by its item.</summary>
    SMILE = 20,

    /// <summary>The sender's number: whoever reads it can become his neighbour.</summary>
    ID = 30,
    HELP = 40,

    /// <summary>The sender's clan, for whoever would like to join it.</summary>
    UNION = 50,
}
