/*
 * Checks that a long text cut up piece by piece with ChatRules.firstOf keeps its letters and that
 * no piece is too long.
 */
namespace larkmoor.tests;

public sealed class ChatRulesTests
{
    [Theory]
    [InlineData("short", 1)]
    [InlineData("one word after the other ", 30)]
    [InlineData("onewordwithoutanend", 40)]
    public void NothingOfALongSpeechIsLost(string words, int times)
    {
        string left = string.Concat(Enumerable.Repeat(words, times)).Trim(), heard = "";
        while (left.Length > 0)
        {
            string piece = ChatRules.firstOf(left);
            // A piece of at least one letter also makes sure that the loop comes to its end.
            Assert.InRange(piece.Length, 1, ChatRules.LONGEST_TEXT);
            heard += piece;
            left = left[piece.Length..].TrimStart();
        }
        Assert.Equal(string.Concat(Enumerable.Repeat(words, times)).Replace(" ", ""), heard.Replace(" ", ""));
    }
}
