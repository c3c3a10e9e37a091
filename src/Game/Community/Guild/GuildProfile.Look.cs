namespace TinAndThread;

public sealed partial class GuildProfile
{
    readonly UIGuildIcon icon = UIGuildIcon.Make(240);
    readonly Label gName = Ui.Text("", Style.Paper.Sized(38)).Aligned(Align.Centre).Shrinks(22);
    readonly Label gAnnouncement = Ui.Paragraph("", Style.Paper.Sized(27)).Aligned(Align.Centre);
    readonly Label gIntro = Ui.Paragraph("", Style.Note.Sized(26));
    readonly Label gId = Ui.Text("", Style.Note), gTotalPower = Ui.Text("-", Style.Label.Sized(28) with { Colour = Palette.Gold }), gRequiredLevel = Ui.Text("", Style.Label.Sized(28));
    readonly Label gMemberCount = Ui.Text("", Style.Note.Sized(30));
    readonly SceneObject membersContainer = Ui.Column(14).Pad(0, 6, 0, 20).Object;

    /// <summary>Hangs in the middle of the room that the only row leaves.</summary>
    readonly Image alone = PinnedNote.Make(Ui.Picture("ui/seat-3", 150, 193), null, Ui.Paragraph("GUILD_ALONE"), width: 480).At(Align.Centre, 0, GuildMemberPanel.Height / 2);
    SceneObject note = null!;

    /// <summary>The banner over the fire, with a pinned word below. Who leads the guild finds its needles there.</summary>
    public SceneObject Banner(SceneObject? editIcon = null, SceneObject? editName = null)
    {
        foreach (var text in new[] { gName, gAnnouncement, gIntro }) text.ReadsTags = false;
        (gAnnouncement.MostLines, gAnnouncement.SmallestSize) = (3, 15);
        note = Ui.Piece(Kit.Card, gAnnouncement.In((26, 22, 26, 26)), Ui.Colour(Palette.Red, 12).Size(24, 24).At(Align.Top, 0, -6)).Width(440);
        return Ui.Column(18,
            Ui.Layers(icon.In(0), editIcon).Size(360, 240),
            Ui.Layers(Ui.Piece(Kit.Plate, gName.In((44, 0))).Fill(), editName).Size(476, 76),
            note).Aligned(Align.Centre).Width(540);
    }

    /// <summary>The members, with what the guild is worth above them.</summary>
    public SceneObject Members() => Ui.Column(14,
        Ui.Row(16, Ui.Icon("mark-person", 42), gMemberCount, Ui.Space(10), Ui.Icon("sign-battle", 42), gTotalPower, Ui.Space(10), Ui.Icon("currency-xp", 42), gRequiredLevel, Ui.Space(),
            gId, Ui.RoundButton("mark-paper", Look.Way, CopyGuildId, 56)).Height(60),
        gIntro,
        Ui.Layers(Ui.Scroll(membersContainer), alone).Tall()).Object;

    void DisplayTexts()
    {
        if (guild is null) return;
        icon.Init(guild.icon);
        (gName.Text, gAnnouncement.Text, gIntro.Text) = (guild.name, guild.announcement, guild.settings.introduction);
        (note.IsActive, gIntro.Object.IsActive) = (guild.announcement != "", guild.settings.introduction != "");
        gId.Says("GUILD_NUMBER", $"{guild.id}");
        gMemberCount.Text = $"{guild.memberCount} / {GameConstants.guildMemberLimit}";
        if (guild.settings.minLvl < 1) gRequiredLevel.Says("-");
        else gRequiredLevel.Says("GUILD_FROM_LEVEL", $"{guild.settings.minLvl}");
        alone.Object.IsActive = guild.memberCount < 2;
    }
}
