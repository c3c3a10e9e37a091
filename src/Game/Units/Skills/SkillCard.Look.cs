/*
 * Builds the look of a skill card and wires its parts to the component that fills them. The
 * generic Make lays out the labels and panel, hands them over as Parts, and lets the caller create
 * its own kind of card from them. Extra pieces for derived cards go below the text. The card's
 * states are set last, as they need both the finished card and the coloured tag.
 */
using SkiaSharp;

namespace TinAndThread;

public partial class SkillCard
{
    public const float Width = 620;

    /// <summary>
    /// In the order of Type: support, attack, ultimate, passive. Each colour fills the slot of the
    /// same index in typeStates, so the two must stay equally long.
    /// </summary>
    static readonly SKColor[] typeColours = [new(0xff2f7fd0), new(0xffc8452f), new(0xffd08a10), new(0xff7a4fb5)];

    public static SkillCard Make() => Make([], static parts => new SkillCard
    {
        uiSkill = parts.Skill, lockLvl = parts.LockLevel, tierAndTypeDisplay = parts.Title, multiStateType = parts.Look, detailText = parts.Effects,
    });

    protected sealed record Parts(UnitSkill Skill, Label LockLevel, Label Title, MultiStateUI Look, AssetText Effects);

    /// <summary>Cards of a class of their own add what stands below the text.</summary>
    protected static T Make<T>(ReadOnlySpan<SceneObject?> below, Func<Parts, T> make) where T : SkillCard
    {
        Label name = Ui.Text("", Style.Heading).Shrinks(24), type = Ui.Text("", Style.Picture.Sized(26)).Aligned(Align.Centre), level = Ui.Text("", Style.Paper), lockLevel = Ui.Text("", Style.Note.Sized(24));
        Label desc = Ui.Paragraph("", Style.Paper.Sized(26)), effects = Ui.Paragraph("", Style.PaperNote.Sized(24));
        var tag = Ui.Colour(typeColours[0], 20);
        var (frame, icon) = UnitSkill.Framed(120);
        var text = Ui.Piece(Kit.Card, Ui.Column(18, desc, Ui.DottedLine(), effects).Pad(30, 24, 30, 34));
        var content = Ui.Column(24,
            Ui.Row(24, frame, Ui.Column(8, name, Ui.Row(14, Ui.Layers(tag.Fill(), type.In((22, 0, 22, 2))).Height(42), lockLevel)).Wide()), text);
        foreach (var part in below) if (part is not null) content.Object.Add(part);
        var panel = Ui.Panel(content).Width(Width);
        var skill = panel.With(new UnitSkill { nameText = name, descText = desc, levelText = level, loadedImage = icon });
        // The caller sets the required members here; nothing is shown until Init is called on the
        // card.
        var card = make(new Parts(skill, lockLevel, type, panel.With(new MultiStateUI()), effects.With(new AssetText { text = effects })));
        for (var i = 0; i < typeColours.Length; i++)
        {
            // A copy for each round. A state runs long after the loop, when i itself would already
            // be 4 and outside the array.
            var colour = typeColours[i];
            card.typeStates[i] = new(() => tag.Colour = colour);
        }
        return panel.With(card);
    }
}
