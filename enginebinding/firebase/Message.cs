namespace tamvikwrapper.firebase;

/// <summary>One has come. Nobody here reads what it says.</summary>
public sealed class Message;
