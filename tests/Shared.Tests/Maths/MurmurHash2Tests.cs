namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class MurmurHash2Tests
{
    [Theory]
    [InlineData("", 0x00000000u)] // not even the seed
    [InlineData("a", 0x4C6F6723u)] // only a tail
    [InlineData("wood", 0xC9B27CDAu)] // no tail
    [InlineData("villagé123", 0xE65A84F9u)] // two words and a tail of three, as UTF-8
    public void ATextAlwaysGivesTheSameNumber(string text, uint hash) => Assert.Equal(hash, MurmurHash2.Hash(text));
}
