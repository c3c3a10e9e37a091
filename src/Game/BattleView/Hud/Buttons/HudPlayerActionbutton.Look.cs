/*
 * Builds the skill buttons of the battle HUD and paints them from the flags that the skill logic
 * of the same class keeps. The three makers all go through one Make, which stacks icon, veil,
 * lock, marker and caption and hands them to the fields here. From then on SetSkill brings a new
 * icon and wait through ShowIcon and ShowCooldown, ApplyInterractable repaints through ShowState,
 * and Show and Hide slide the button through Appear. The painting only reads the flags, so a flag
 * that changes needs a call to ApplyInterractable before it is seen.
 */
using BattleLib;
using System.Numerics;

namespace TinAndThread;

public sealed partial class HudPlayerActionbutton
{
    const float ActionSize = 124, PassiveSize = 84, UltimateSize = 172, ComeTime = 0.22f, GoTime = 0.14f, Below = 60;

    LoadedImage skillImage = null!;
    SceneObject selectedNode = null!, lockNode = null!;
    Image coolDownMask = null!;
    Label coolDownText = null!, caption = null!;
    HudSkillIcon lockingSkillIcon = null!;
    SceneObject? ultimateFxNode;
    HudSkillIconConfig? lockingIcon;
    /// <summary>
    /// The look before any greying. ShowState overwrites Look with a disabled variant, so the
    /// colours can only come back from here; null for the ultimate, which has no coloured face.
    /// </summary>
    ButtonLook? ownLook;
    Tween? motion;
    /// <summary>
    /// Starts true so that the first Hide, called from OnCreated, gets past the guard in Appear and
    /// really sinks the button.
    /// </summary>
    bool isShown = true;

    public static HudPlayerActionbutton MakeAction(SkillType type, ButtonLook look) => Make(type, look, ActionSize, new Image { Piece = look.Normal, TakesFingers = true });

    public static HudPlayerActionbutton MakePassive() =>
        Make(SkillType.Passive1 | SkillType.Passive2 | SkillType.PassiveFamily, Engine.Look.Way, PassiveSize, new Image { Piece = Engine.Look.Way.Normal, TakesFingers = true });

    public static HudPlayerActionbutton MakeUltimate()
    {
        // The face has opacity 0 and is there to take the fingers. The null look makes Make choose
        // the round measures.
        var button = Make(SkillType.Ultimate, null, UltimateSize, new Image { Material = new Material { Opacity = 0 }, TakesFingers = true });
        var (soft, hard) = (Ring(0.35f), Ring(1));
        var gauge = Ui.Layers(Ui.Picture("ui/ultimate-gear", UltimateSize, UltimateSize).Fill(), soft, hard).Fill();
        button.ultimateGauge = gauge.With(new HudUltimateSkillBar { progressMaskSoft = soft, progressMaskHard = hard, canUseUltimate = true });
        var glow = Ui.Glow(new(0xd0ffd65a)).Fill(-64);
        var fading = glow.Group();
        fading.BlocksInput = false;
        Tween.Value(0.7f, 1, 0.8f, opacity => fading.Opacity = opacity).Ease(Easing.InOut).Loop(yoyo: true).Unscaled().Of(glow);
        button.ultimateFxNode = glow;
        // Glow first, gauge second, both ahead of the icon, veil and lock that Make has already
        // added; without the positions they would come after them.
        button.Object.Add(glow.Object, at: 0);
        button.Object.Add(gauge.Object, at: 1);
        return button;

        static Image Ring(float opacity)
        {
            var ring = Ui.Make(new Image { Picture = Pictures.Get("ui/ultimate-ring"), FillFrom = FillFrom.Clock, Fill = 0 }, []).Fill();
            ring.OwnMaterial.Opacity = opacity;
            return ring;
        }
    }

    static HudPlayerActionbutton Make(SkillType type, ButtonLook? look, float size, Image face)
    {
        // Only the ultimate comes without a look, and this flag picks its measures: its icon is
        // 172 * 0.4 = 68.8 wide, that of an action 124 * 0.66 = 81.84.
        var isRound = look is null;
        var icon = LoadedImage.Icon(size * (isRound ? 0.4f : 0.66f), size * (isRound ? 0.4f : 0.66f));
        var content = Ui.Layers(icon.Object.Get<Image>()!.At(Align.Centre));
        var veil = Ui.Colour(Palette.DarkFelt.WithAlpha(168), isRound ? size : size * 0.23f).Fill(isRound ? size * 0.2f : 5);
        veil.FillFrom = FillFrom.Bottom;
        var turns = Ui.Text("", Style.Hero.Sized(size * 0.46f)).At(Align.Centre);
        var marker = Ui.Piece(isRound ? Kit.Slot : Kit.FocusRing).Fill(isRound ? 0 : -9);
        // ShowSelected may still switch the node of this marker, but the ultimate gets no frame
        // from it.
        if (isRound) marker.IsEnabled = false;
        var locked = Ui.Icon("sign-lock", size * 0.42f).At(Align.BottomRight, 8, 6);
        var locking = HudSkillIcon.Make(size * 0.4f);
        // To the left, because the last button stands at the edge of the screen.
        var caption = Ui.Text("", Style.Picture.Sized(25)).Aligned(Align.BottomRight).At(Align.TopRight, 6, isRound ? -36 : -54);
        return Ui.Make(new HudPlayerActionbutton
        {
            skillType = type, Look = look, ownLook = look, Content = content.Rect, skillImage = icon, selectedNode = marker, lockNode = locked,
            coolDownMask = veil, coolDownText = turns, caption = caption, lockingSkillIcon = locking, FocusRing = null,
        }, [content, veil, turns, locked, locking.Object.Get<LayoutGroup>()!.At(Align.TopLeft, -10, -10), marker, caption], face, new LayerLayout { Padding = (0, 0, 0, look?.Foot ?? 0) }, new CanvasGroup()).Size(size, size);
    }

    protected override void OnCreated()
    {
        Hide();
        (selectedNode.IsActive, lockNode.IsActive, coolDownMask.IsEnabled) = (false, false, false);
    }

    protected override void OnDestroyed() => lockingIcon?.Dispose();

    /// <summary>The chosen skill is named, so that nobody has to know all pictures.</summary>
    void ShowSelected(bool selected)
    {
        selectedNode.IsActive = selected;
        caption.Text = selected && skillCardDatas is [{ skill: { } skill }, ..] ? TextProvider.GetText(skill.nameLoca) : "";
    }

    void ShowIcon(PictureReference? icon)
    {
        // Without a unit the object stays active, because SetSkill then calls Hide and the button
        // has to be there while it sinks.
        if (unit is not null) Object.IsActive = hasSkill;
        if (icon is null) skillImage.LoadIcon(null);
        else skillImage.LoadIconWithoutUnloadLast(icon);
        if (!hasSkill) ShowCooldown(0, 0);
    }

    /// <summary>The veil is as high as the rest of the wait.</summary>
    void ShowCooldown(int left, int whole)
    {
        coolDownMask.IsEnabled = left > 0;
        // With 2 of 5 turns left the veil covers 0.4 from the bottom. A whole of 0 must not reach
        // the division.
        coolDownMask.Fill = whole > 0 ? (float)left / whole : 0;
        coolDownText.Text = left > 0 ? $"{left}" : "";
    }

    void ShowState()
    {
        var isUsable = CanBeChosen || IsPassiveAction();
        if (ownLook is { } own) Look = isUsable ? own : own with { Normal = own.Disabled, Pressed = own.Disabled };
        if (skillImage.icon is { } icon) icon.OwnMaterial.Opacity = isUsable ? 1 : 0.6f;
        lockNode.IsActive = skillLocked || notarget;
        if (ultimateFxNode is not null) ultimateFxNode.IsActive = CanBeChosen;
        // Rebuilds the small icon only when the locking effect has changed; null against null ends
        // here too. Anything added below this line is skipped in those calls.
        if (lockingIcon?.skillEffect == lockingEffect) return;
        // The button owns this config: the old one goes before the next is made, and OnDestroyed
        // disposes of the last.
        lockingIcon?.Dispose();
        lockingSkillIcon.SetSkillIconConfig(lockingIcon = lockingEffect is null ? null : new HudSkillIconConfig(lockingEffect));
    }

    /// <summary>Rises from below the screen's edge, or sinks there.</summary>
    void Appear(bool now)
    {
        if (isShown == now) return;
        isShown = now;
        var group = Get<CanvasGroup>()!;
        group.BlocksInput = now;
        motion?.Kill();
        // Starts at the opacity reached so far, so that turning back halfway makes no jump: at 0.5
        // the shift is 60 * 0.5 = 30 on both ways.
        var from = group.Opacity;
        motion = Tween.Value(from, now ? 1 : 0, now ? ComeTime : GoTime, opacity =>
        {
            // BackOut runs past 1. The opacity is clamped, but the shift takes the raw value: at
            // 1.1 it is 60 * -0.1 = -6, and the button swings a little too far before it settles.
            group.Opacity = Math.Clamp(opacity, 0, 1);
            Rect.Shift = new Vector2(0, Below * (1 - opacity));
        }).Ease(now ? Easing.BackOut : Easing.In).Unscaled().Of(Object);
    }
}
