namespace larkmoor.tests;

public sealed class PlayerNameTests
{
    /// <summary>Whoever splits it at its blanks finds two parts, and nothing is lost.</summary>
    [Theory]
    [InlineData("Ben", "Ben")]
    [InlineData("Ben the Bear", "Ben|the\u00A0Bear")]
    [InlineData(" Ben the\u00A0Bear of Larkmoor ", "Ben|the\u00A0Bear\u00A0of\u00A0Larkmoor")]
    public void EverythingAfterTheFirstNameIsTheLastOne(string written, string parts) => Assert.Equal(parts.Split('|'), PlayerName.inTwo(written).Split(' '));
}
