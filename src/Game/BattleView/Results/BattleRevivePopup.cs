/*
 * Init takes both callbacks from the navigation data, forbids closing by a tap and lays a fallen
 * toy beside a swinging key. Each button closes the popup first and then hands the popup to its
 * own callback, so a callback runs after Close was called. Closing without an answer counts as
 * giving up.
 */
namespace TinAndThread;

/// <summary>Offers to wind the whole team up once more for a sponsor's card. Only an answer closes it.</summary>
public sealed partial class BattleRevivePopup : BasePopup
{
    const float Width = 1080, Picture = 470, Middle = 240;

    ResultToy toy = null!;
    Action<BattleRevivePopup>? okCallback, cancelCallback;

    [Screen(ScreenType.BATTLE_REVIVE_POPUP)]
    static Appear Template() => Ui.For<BattleRevivePopup>(popup =>
    {
        var frame = Ui.Popup("REVIVE_TITLE", Width, Ui.Column(0,
            Ui.Paragraph("REVIVE_TEXT", Style.Label.Sized(32)),
            Ui.Space(28),
            Ui.Text("REVIVE_ONCE", Style.Note),
            Ui.Space(),
            Ui.Row(24,
                Ui.Button("GIVE_UP", Look.Second, popup.OnCancel, height: 104).Share(0.8f),
                Ui.Button("WIND_UP", Look.Go, popup.OnOk, "mark-sponsor", 104).Share())).Pad(Picture, 44, 0, 4).Height(470));
        // The picture goes in before the column; the column's left padding of 470 keeps the text
        // and buttons clear of it.
        frame.Object.Add(popup.MakePicture(), at: 0);
        return frame;
    }).Get<Appear>()!;

    /// <summary>A toy without a turn left, and the key that it needs.</summary>
    LayerLayout MakePicture()
    {
        // Each offset from the left is Middle less half the part's width, such as 240 - 134 for
        // the key of 268, so all these parts share one centre. Whoever changes a size must change
        // its offset too.
        var key = Ui.Icon("currency-energy", 268).At(Align.TopLeft, Middle - 134, 64);
        var lit = Ui.Layers(
            Ui.Glow(new(0xb4ffd65a)).Size(760, 760).At(Align.Left, Middle - 380, -50),
            Ui.Make(new LightRays { Strength = 0.36f }, []).Size(960, 960).At(Align.Left, Middle - 480, -50),
            Ui.Glow(new(0xa0120c28)).Size(420, 50).At(Align.BottomLeft, Middle - 210, -34),
            toy = ResultToy.Make(-130, 28, 0.6f),
            key);
        // Unscaled, so the key swings on when the game's time is slowed or stopped.
        Tween.Value(-7, 7, 1.1f, angle => key.Rect.Rotation = angle).Ease(Easing.InOut).Loop(yoyo: true).Unscaled().Of(key);
        return lit.Fill(26).Clipped(12);
    }

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var offer = (NavigationData)navigationData;
        (okCallback, cancelCallback) = (offer.okCallback, offer.cancelCallback);
        SetCanClickToClose(false);
        // The first toy of the last wave's team, else the first playable unit there is. With
        // neither, Show gets null and adds no figure.
        var fallen = ResultToy.TeamOf(BattleRunner.instance?.GetBattleConfig()).FirstOrDefault() ?? GameDataManager.Current?.GetPlayableUnitDataList().Values.FirstOrDefault();
        toy.Show(fallen, facesLeft: false, stands: false);
    }

    public void OnOk()
    {
        Close();
        okCallback?.Invoke(this);
    }

    public void OnCancel()
    {
        Close();
        cancelCallback?.Invoke(this);
    }

    public void OnClose() => OnCancel();

    public override void OnReturnButton()
    {
        // Init has switched canClickToClose off, so the return button leaves the offer open.
        if (canClickToClose) OnCancel();
    }
}
