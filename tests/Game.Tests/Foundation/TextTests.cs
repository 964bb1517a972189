using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>Texts follow the player's language, in the right font and size.</summary>
public sealed class TextTests : IDisposable
{
    readonly OpenGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Localizer.Locale.KR, "확인", 27)]
    [InlineData(Localizer.Locale.JP, "OK", 30)]
    [InlineData(Localizer.Locale.JP, "はい", 27)]
    [InlineData(Localizer.Locale.TW, "確定", 30)]
    public void TheDesignedSizeHoldsHoweverTheTextComes(Localizer.Locale language, string text, float size)
    {
        Localizer.instance.setLocale(language);
        var before = Label("before");
        before.SetLiteral(text);
        game.Host.Step();
        before.SetLiteral(text);
        var hidden = Label("hidden");
        hidden.Object.Active = false;
        hidden.SetLiteral(text);
        hidden.Object.Active = true;
        var copy = hidden.Instantiate(null);
        Assert.All([before, hidden, copy], label => Assert.Equal((text, size, 30), (label.Printed, label.PrintedSize, label.FontSize)));
        Assert.Same(game.World.Services.Fonts.Find(text == "OK" ? "EN" : language.ToString()), before.Font);
    }

    [Fact]
    public void WhatShowsFollowsTheLanguage()
    {
        var label = Label("label");
        label.Format("COM_LV", 7);
        var missing = Label("missing");
        missing.text = "NO_SUCH_KEY";
        Localizer.instance.setLocale(Localizer.Locale.ES);
        Assert.Equal(("Nv. 7", "no string in table(NO_SUCH_KEY)"), (label.Printed, missing.Printed));
    }

    [Theory]
    [InlineData(3, null, Localizer.Locale.TW)]
    [InlineData(7, "JP", Localizer.Locale.JP)]
    [InlineData(-1, "US", Localizer.Locale.EN)]
    [InlineData(-1, "3", Localizer.Locale.EN)]
    [InlineData(-1, null, Localizer.Locale.EN)]
    public void TheFirstLanguageIsThatOfTheCountry(int saved, string? country, Localizer.Locale expected)
    {
        var preferences = new Preferences();
        if (saved != -1)
            preferences.SetInt("SavedLocale", saved);
        _ = new World(new WorldServices { DataFolder = "", Resources = game.World.Resources, Preferences = preferences, Country = country });
        Assert.Equal(expected, Localizer.instance.getCurrentLocale());
        Assert.Equal(country == null && saved == -1 ? -1 : (int)expected, preferences.GetInt("SavedLocale", -1));
        Assert.Contains("30", StringHelper.GetStringUnknownMsg(30));
    }

    [Theory]
    [InlineData("Weatherman", 8, "Weatherm..")]
    [InlineData("Weather!", 8, "Weather!")]
    [InlineData("👩‍🚀é🐑", 2, "👩‍🚀é..")]
    public void NamesAreCutBetweenLetters(string name, int letters, string shown)
    {
        Assert.Equal(shown, StringHelper.limitStringCount(name, letters));
        Assert.Equal(shown.Replace("..", ""), StringHelper.convertUserName(name, letters).TrimEnd('*'));
    }

    [Theory]
    [InlineData("Weatherman", "We******..")]
    [InlineData("Bo", "B*")]
    [InlineData("🐑é", "🐑*")]
    [InlineData("👩‍🚀", "*")]
    public void StrangersKeepMostOfTheirNamesToThemselves(string name, string shown) =>
        Assert.Equal(shown, RankName.Of(new RankBase { userId = 5, snsId = "x", userName = name }));

    [Fact]
    public void NumbersReadTheSameOnEveryMachine() =>
        Assert.Equal("1,234,567 45%", StringHelper.Format("{0:N0} {1:P0}", 1_234_567, 0.45f));

    ZNLabel Label(string name) => game.World.Create(name).Add(new ZNLabel { FontSize = 30, Size = new(400, 60) });
}
