using System.Collections;

namespace TinAndThread;

/// <summary>A player in a list. The row of the player himself follows his own changes.</summary>
public class PlayerListItem : Component
{
    public SceneObject? loadingIcon;

    /// <summary>All that the row shows, hidden while it is filled.</summary>
    public CanvasGroup? infosHolder;
    public required Label nameText;
    public Label? powerText;
    public required PlayerPicture icon;
    protected IPlayerData? player;
    long power;

    /// <summary>Filled, but its texts have no places yet: a row on a hidden page gets them when it is seen.</summary>
    bool needsLayout;

    public long Power => power;

    /// <summary>A paper card as in the guild hall.</summary>
    public static PlayerListItem Row(float height = 96)
    {
        var picture = PlayerPicture.Round(height * 0.72f);
        Label name = Ui.Text("", Style.Paper).Shrinks(), power = Ui.Text("", Style.Paper).Aligned(Align.Right);
        (name.ReadsTags, name.Wraps, name.MostLines) = (false, true, 2);
        var content = Ui.Row(20, picture, name.Height(height * 0.7f).Wide(), Ui.Row(12, Ui.Icon("sign-battle", 40), power)).Pad(24, 0, 28, 8);
        return Ui.Piece(Kit.Card, content).Height(height).With(new PlayerListItem { nameText = name, powerText = power, icon = picture, infosHolder = content.Group() });
    }

    /// <summary>As long as nobody is known.</summary>
    public virtual void Init()
    {
        if (infosHolder is not null) infosHolder.Opacity = 0;
        NullCheck.SetActive(loadingIcon, true);
    }

    public void Init(IPlayerData memberUgc)
    {
        icon.Object.IsActive = true;
        player = memberUgc;
        icon.LoadPlayerPicture(memberUgc.GetPictureId());
        nameText.Text = memberUgc.GetFriendlyName();
        RefreshMine();
        if (powerText is not null)
        {
            power = memberUgc.GetUnitList().GetPower();
            powerText.Text = TextProvider.BigNumbers(power);
        }
        needsLayout = true;
        if (IsRunning) StartRoutine(RebuildLayout());
    }

    void RefreshMine()
    {
        if (player?.UserId != UserHelper.GetUserId()) return;
        icon.LoadMine();
        nameText.Text = UserInfo.Get()?.GetName() ?? "";
    }

    public void ReleaseAssets() => icon.ReleaseImage();

    protected override void OnEnabled()
    {
        if (needsLayout) StartRoutine(RebuildLayout());
        this.Hears([Notification.Type.PROFILE_RENAME], RefreshMine);
        RefreshMine();
    }

    IEnumerator RebuildLayout()
    {
        yield return null;
        foreach (var text in new[] { powerText, nameText })
            if (text?.Object.Parent?.Transform is RectTransform rect) Layout.RebuildNow(rect);
        yield return null;
        NullCheck.SetActive(loadingIcon, false);
        if (infosHolder is not null) infosHolder.Opacity = 1;
        needsLayout = false;
    }
}
