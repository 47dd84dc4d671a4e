namespace Tests;

public class HomeVoicesTests
{
    [Theory]
    [InlineData(37, 1, 1, new long[] { 10160014, 10160013, 10160012 })]
    [InlineData(37, 1, 2, new long[] { 10160011, 10160010, 10160009 })]
    [InlineData(37, 1, 0, new long[] { 10160011, 10160010, 10160009, 10160008 })]
    [InlineData(120, 0, 1, new long[] { 10030008, 10030007, 10030006 })]
    [InlineData(120, 0, 2, new long[] { 10030005, 10030004 })]
    [InlineData(120, 0, 0, new long[] { 10030005, 10030004, 10030003, 10030002, 10030001 })]
    // Nothing is older than the first set, and the second category begins later.
    [InlineData(40, 0, 2, new long[] { 10030003, 10030002, 10030001 })]
    [InlineData(3, 1, 1, new long[] { 10030003, 10030002, 10030001 })]
    [InlineData(-1, 0, 1, new long[] { 0 })]
    public void TrustBringsNewLines(long trust, int category, int near, long[] keys) => Assert.Equal(keys, HomeVoices.GetVoice(trust, category, near));
}
