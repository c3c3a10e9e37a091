using System.Globalization;

namespace TinAndThread;

/// <summary>Looks for guilds by their name or number, and leads to founding one.</summary>
public sealed class GuildSearchPanel : UiBehaviour
{
    /// <summary>A shorter text must be a number.</summary>
    public int minChar = 3;
    readonly List<GuildItem> guilds = [];
    TextField input = null!;
    Button searchButton = null!;
    SceneObject loading = null!, container = null!, nobody = null!, cancelSearch = null!, found = null!;
    Label nobodyText = null!;
    List<GuildInfo>? baseList;
    string? previous;
    string search = "";

    /// <summary>The hall of a player without a guild.</summary>
    public static SceneObject Hall() => Ui.Layers(
        Ui.Column(20,
            Ui.Piece(Kit.Speech, Ui.Column(10,
                Ui.Text("BEAR_MEDIC", Style.Paper.Sized(26) with { Colour = new(0xff7a4fb5) }),
                Ui.Paragraph("GUILD_FIRESIDE_WORDS", Style.Paper.Sized(28))).Pad(44, 36, 44, 44)).Width(560)).At(Align.TopLeft, 65, 220),
        Ui.Panel(Make()).Pad(52, 46, 52, 40).Fill((GuildMenu.PanelLeft, 144, 32, 32))).Fill().Object;

    public static SceneObject Make() => Ui.For<GuildSearchPanel>(panel =>
    {
        panel.input = Ui.Field("GUILD_SEARCH_HINT", static _ => { }, mostCharacters: 20).Wide();
        panel.input.Changed += panel.OnValueChanged;
        panel.input.Submitted += _ => panel.Search();
        panel.input.Left += panel.OnEndEdit;
        panel.input.Object.Add(panel.cancelSearch = Ui.RoundButton("nav-close", Look.Danger, panel.Clear, 52).At(Align.Right, -14));
        panel.container = Ui.Column(14).Pad(0, 6, 0, 20);
        panel.loading = Ui.Icon("mark-clock", 110).At(Align.Centre);
        panel.nobody = PinnedNote.Make(Ui.Picture("items/night-light", 170, 170), "GUILD_NOBODY", panel.nobodyText = Ui.Paragraph(""));
        return Ui.Column(20,
            Ui.Row(16, panel.input, panel.searchButton = Ui.Button("GUILD_SEARCH", Look.Second, panel.Search, height: 78)),
            Ui.Layers(Ui.Scroll(panel.container), panel.nobody, panel.loading).Tall(),
            panel.found = Ui.Button("GUILD_FOUND", Look.Go, OpenCreate, "nav-guild", height: 96));
    }).Object;

    public static void OpenCreate() => PopupManager.BasicOpenPopup(ScreenType.GUILD_CREATION_POPUP);

    protected override void OnStarted()
    {
        cancelSearch.IsActive = searchButton.IsInteractable = false;
        found.IsActive = !UserInfo.Get()!.GuildManager.HasGuild;
        nobodyText.ReadsTags = false;
        Search();
    }

    public void Search()
    {
        if (search == previous || search != "" && !CanSearch(search)) return;
        Show(isLoading: true, []);
        var asked = previous = search;
        GuildNetworkHelper.Search(asked, result =>
        {
            if (!this.Exists() || asked != previous) return;
            if (result?.error is { } error) Log.Warning($"[Guild Search] {error}");
            var list = UserInfo.Get()!.GuildManager.ProcessGuildList(result?.GetResponse<GuildSearchResponse>()?.list);
            if (asked == "") baseList ??= list;
            Show(isLoading: false, list ?? []);
        });
    }

    public void OnValueChanged(string text)
    {
        search = ProfanityCheck.Sanitize(text);
        cancelSearch.IsActive = search != "";
        searchButton.IsInteractable = CanSearch(search);
    }

    /// <summary>An emptied field brings the first list back.</summary>
    public void OnEndEdit(string text)
    {
        OnValueChanged(text);
        input.Text = search;
        if (search != "" || previous == "") return;
        if (baseList is null)
        {
            Search();
            return;
        }
        previous = "";
        Show(isLoading: false, baseList);
    }

    public bool CanSearch(string text) => text.Length >= minChar || text != "" && int.TryParse(text, CultureInfo.InvariantCulture, out _);

    void Clear()
    {
        input.Text = "";
        OnEndEdit("");
    }

    void Show(bool isLoading, List<GuildInfo> list)
    {
        (loading.IsActive, nobody.IsActive) = (isLoading, !isLoading && list.Count == 0);
        if (previous is { Length: > 0 } asked) nobodyText.Says("GUILD_NOBODY_FOUND", asked);
        else if (found.IsActive) nobodyText.Says("GUILD_NOBODY_TEXT", $"{GameConstants.guildCreationGemsCost}");
        else nobodyText.Says("GUILD_NOBODY_MEMBER");
        while (guilds.Count < list.Count)
        {
            guilds.Add(GuildItem.Row());
            container.Add(guilds[^1].Object);
        }
        for (var i = 0; i < guilds.Count; i++)
        {
            guilds[i].Object.IsActive = i < list.Count;
            if (i < list.Count) guilds[i].Init(list[i]);
        }
    }
}

/// <summary>The search for members who look around.</summary>
public sealed class GuildSearchPopup : BasePopup
{
    [Screen(ScreenType.GUILD_SEARCH_POPUP)]
    static GuildSearchPopup Template() => Ui.For<GuildSearchPopup>(popup => Ui.Popup("GUILD_SEARCH_TITLE", 1180, Ui.Layers(GuildSearchPanel.Make()).Height(740), "blue", popup.OnReturnButton));
}
