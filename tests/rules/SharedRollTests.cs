/*
 * Works out one roll by hand from an MD5 digest and checks that the shared dice gives the same, so
 * that two sides which know farm, salt and counter agree on it.
 */
namespace larkmoor.tests;

public class SharedRollTests
{
    [Fact]
    public void TheSameFarmSaltAndCounterGiveTheSameRoll()
    {
        // The digest of "1000abcdefghijklmnopq0" is 8 hexadecimal digits four times; mixed by exclusive or.
        byte[] digest = System.Security.Cryptography.MD5.HashData("1000abcdefghijklmnopq0"u8);
        string digits = Convert.ToHexString(digest);
        // Folds the four groups of eight digits into one unsigned number.
        uint mixed = Enumerable.Range(0, 4).Select(at => Convert.ToUInt32(digits.Substring(at * 8, 8), 16)).Aggregate((left, right) => left ^ right);

        var dice = new SharedRoll("1000", "abcdefghijklmnopq");
        // Both ends belong to the range: 3 to 100 are 98 numbers.
        Assert.Equal(3 + (int)(mixed % 98), dice.next(3, 100));
        Assert.Equal(1, dice.counter);
        // A range of a single number uses up a roll all the same; otherwise the counters of two
        // sides would drift apart.
        Assert.Equal(5, dice.next(5, 5));
        Assert.Equal(2, dice.counter);

        // Begun at counter 2, a fresh dice goes on where the first one stands. The widest range
        // has 2^32 numbers, more than an int or uint can count.
        var other = new SharedRoll("1000", "abcdefghijklmnopq", 2);
        Assert.Equal(dice.next(int.MinValue, int.MaxValue), other.next(int.MinValue, int.MaxValue));
    }
}
