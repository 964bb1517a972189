namespace Zuno.Game.Tests;

/// <summary>What rubies cost without the ticket, read from the price of any store.</summary>
public class OldPriceTests
{
    [Theory]
    [InlineData("₩5,000", 50, "₩ 10,000")]
    [InlineData("$4.99", 50, "$ 9.98")]
    [InlineData("4,99 €", 50, "9.98 €")]
    [InlineData("1.200 ₫", 40, "2,000 ₫")]
    [InlineData("$4.99", 100, null)]
    [InlineData("from $4.99 on", 50, null)]
    [InlineData("", 50, null)]
    public void ItIsToldLikeThePrice(string price, int discount, string? before) => Assert.Equal(before, OldPrice.Of(price, discount));
}
