using System.Collections;
using System.Numerics;
using BattleLib;

namespace TinAndThread;

/// <summary>What beaten foes drop hops about, and then into the chest. A tap opens the chest.</summary>
public sealed class IdleLootAnimation : IdleButton
{
    const int numberOfLoot = 3;
    const float ChestSize = 100, PieceSize = 40, Hop = 70, HopTime = 0.5f, SmallHop = 18, SmallHopTime = 0.2f, FlightSpeed = 620;

    static readonly Vector2 chestPlace = new(50, 150);

    /// <summary>Soft: it is heard again and again while the player looks at the map.</summary>
    public MenuSound fillMoneySound = new() { clip = new SoundReference("interface/collect"), volumeRandomizer = new(0.2f, 0.3f), maxLocalSound = 1 };

    Image chest = null!;

    public static IdleLootAnimation Make()
    {
        var chest = Ui.Picture(ChestPictures[0], ChestSize, ChestSize).At(Align.Centre);
        var glow = Ui.Glow(Palette.Gold.WithAlpha(110)).Size(ChestSize * 2, ChestSize * 1.7f).At(Align.Centre);
        return Ui.Touchable(OpenChest, glow, chest).Size(ChestSize, ChestSize).At(Align.TopLeft, chestPlace.X - ChestSize / 2, chestPlace.Y - ChestSize / 2)
            .With(new IdleLootAnimation { chest = chest, collectable = glow.Object, idleAnimNames = ChestPictures });
    }

    /// <summary>One batch, from these places of the field.</summary>
    public IEnumerator IdleLootsCoroutine(SceneObject field, Vector2[] spots)
    {
        var purse = GameDataManager.Current?.idleBattleConfig?.IdleLoot;
        foreach (var spot in spots)
            for (var i = 0; i < numberOfLoot; i++)
            {
                if (purse?.GetLootGroup(null)?.itemData.iconRef is { } icon) StartRoutine(Roll(field, icon.id, spot));
                yield return Wait.Seconds(0.04f);
            }
        yield return Wait.Seconds(1);
    }

    protected override void SetSprite(string sprite) => chest.Picture = Pictures.Get(sprite);

    static void OpenChest()
    {
        if (FtueManager.GetInstance()?.isRunning != true) Homepage.OpenIdlePopup();
    }

    IEnumerator Roll(SceneObject field, string icon, Vector2 spot)
    {
        var piece = Ui.Picture(icon, PieceSize, PieceSize).At(Align.TopLeft);
        (piece.Rect.Pivot, piece.Rect.Position) = (new(0.5f), spot);
        field.Add(piece.Object);
        var place = spot + new Vector2(RandomHelper.GetNext(-60, 60), RandomHelper.GetNext(-14, 14));
        yield return Jump(piece.Rect, spot, place, Hop, HopTime);
        yield return Jump(piece.Rect, place, place, SmallHop, SmallHopTime);
        yield return Wait.Seconds(0.5f);
        yield return Tween.Value(place, chestPlace, Vector2.Distance(place, chestPlace) / FlightSpeed, at => piece.Rect.Position = at).Ease(Easing.In).Of(piece.Object);
        piece.Object.Destroy();
        PlayGoldDropAnim();
    }

    void PlayGoldDropAnim()
    {
        RefreshIdle();
        SoundManager.GetInstance()?.PlayMenuSound(fillMoneySound);
        Tween.Value(1.12f, 1, 0.2f, size => chest.Rect.Scale = new Vector2(size)).Of(chest.Object);
    }

    static Tween Jump(RectTransform piece, Vector2 from, Vector2 to, float height, float seconds) =>
        Tween.Start(seconds, done => piece.Position = Vector2.Lerp(from, to, done) - new Vector2(0, height * MathF.Sin(MathF.PI * done))).Ease(Easing.Linear).Of(piece.Object);
}
