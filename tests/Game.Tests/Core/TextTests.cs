namespace TinAndThread.Tests;

public class TextTests
{
    readonly World world = new();

    static LocaSettings Languages(string greeting) => new()
    {
        defaultLang = "en",
        langToIdsFile = new TextAsset("languages", """{"Item1":{"en":"en","fr":"fr","fr-FR":"fr"},"Item2":{"en":"English","fr":"Français"}}"""),
        files =
        [
            new TextAsset("Localization_en", $$"""{"NUMBER_FORMAT":"en","HELLO":"{{greeting}} {0}","BRACE":"a { b","MORE":"{0} and {1}","NONE":null}"""),
            new TextAsset("Localization_en", """{"OTHER":"from another file"}"""),
            new TextAsset("Localization_fr", """{"NUMBER_FORMAT":"de","HELLO":"Salut {0}"}"""),
        ],
    };

    TextProvider Begin(string language = "en")
    {
        var texts = new TextProvider { ShippedLanguages = Languages("Hello"), PreferredLanguage = () => language };
        world.Scenes.Place(new SceneObject("texts", texts));
        return texts;
    }

    [Fact]
    public void WithoutAProviderAKeyIsItsText() => Assert.Equal("HELLO", TextProvider.GetText("HELLO", "you"));

    [Theory]
    [InlineData("HELLO", "Hello Bo")]
    [InlineData("OTHER", "from another file")]
    [InlineData("NONE", "NONE")]
    [InlineData("NO_TEXT", "NO_TEXT")]
    [InlineData("MISSING {0}", "MISSING Bo")]
    [InlineData("BRACE", "a { b")]
    [InlineData("MORE", "{0} and {1}")]
    public void ATextIsFilledOrShownAsItStands(string key, string text)
    {
        Begin();
        Assert.Equal(text, TextProvider.GetText(key, "Bo"));
        Assert.Equal(text, TextProvider.GetText((key, "Bo")));
        Assert.Equal(key is "BRACE" or "MORE" or "NO_TEXT" ? 1 : 0, world.Log.Lines.Count);
    }

    [Fact]
    public void ALanguageSwitchChangesEveryVisibleTextAndAnUnknownOneIsTheDefault()
    {
        // Nobody has thought of Senegal.
        var texts = Begin("fr-SN");
        Label greeting = new(), fixedText = new(), other = new();
        world.Scenes.Place(new SceneObject("screen") { Rect(greeting), Rect(fixedText), Rect(other) });
        greeting.Says("HELLO", "Bo");
        fixedText.Text = "HELLO";
        other.Key = "OTHER";
        Assert.Equal(("Salut Bo", "HELLO", "from another file"), (greeting.Text, fixedText.Text, other.Text));
        Assert.Equal(("fr", "Français", "1.234"), (texts.CurrentKey, texts.GetCurrentName(), TextProvider.BigNumbers(1234)));
        texts.SetLang("fr");
        Assert.Equal("Salut Bo", greeting.Text);
        texts.SetLang("xx");
        Assert.Equal("en", texts.CurrentKey);
        Assert.Equal(("Hello Bo", "HELLO", "from another file"), (greeting.Text, fixedText.Text, other.Text));
    }

    static SceneObject Rect(Component component) => new("text", new RectTransform(), component);

    [Fact]
    public void TheTextsOfTheGameDataTakeOverAndNewContentIsReadAgain()
    {
        var texts = Begin();
        LocaSettings? downloaded = null;
        texts.GameDataLanguages = () => downloaded;
        Assert.Equal("Hello Bo", TextProvider.GetText("HELLO", "Bo"));
        downloaded = Languages("Hey");
        Assert.Equal("Hey Bo", TextProvider.GetText("HELLO", "Bo"));
        downloaded.files = Languages("Hi").files;
        texts.OnDlcUpdateEnd(false);
        Assert.Equal("Hey Bo", TextProvider.GetText("HELLO", "Bo"));
        texts.OnDlcUpdateEnd(true);
        Assert.Equal("Hi Bo", TextProvider.GetText("HELLO", "Bo"));
    }

    [Theory]
    [InlineData(-5000, "-5000")]
    [InlineData(999, "999")]
    [InlineData(9999, "9,999")]
    [InlineData(12_345, "12k")]
    [InlineData(9_999_999, "9999k")]
    [InlineData(123_456_789, "123m")]
    public void LargeCountsAreShort(long value, string text) => Assert.Equal(text, TextProvider.BigNumbers(value));

    [Fact]
    public void TheBuildSaysWhoSpeaksToStrangers()
    {
        GameContent.ReadSettings(world.Content);
        StaticGameConfigData.Current!.defaultLoca.defaultLang = "fr";
        Assert.Equal("fr", LocaSettings.From(world.Content).GetId("de-DE"));
    }

    [Fact]
    public void TheShippedLanguagesAreReadWithoutDoubleKeys()
    {
        var languages = LocaSettings.From(world.Content);
        Assert.Contains("en", languages.GetAvailableLanguages().Keys);
        Assert.All(languages.GetAvailableLanguages().Keys, id => Assert.Contains("NUMBER_FORMAT", languages.GetLoca(ref id, null)!.Keys));
        Assert.Empty(world.Log.Lines);
    }
}
