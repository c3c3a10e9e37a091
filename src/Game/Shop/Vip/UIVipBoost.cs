namespace TinAndThread;

/// <summary>A line about what a level brings: on paper once it is reached, in the dark before.</summary>
public sealed class UIVipBoost : MultiStateUI
{
    public enum LvlState { BASIC, VALIDATED }

    public const float Height = 76;

    /// <summary>By <see cref="LvlState"/>.</summary>
    public State[] states = [];

    /// <param name="opens">Where the line leads, for one that leads somewhere.</param>
    public static UIVipBoost Make(int lvl, PictureReference? icon, TextProvider.LocaInfo desc, Action? opens)
    {
        Image check = Ui.Icon("mark-check", 44), padlock = Ui.Icon("sign-lock", 44), way = Ui.Icon("sign-play", 44);
        var (seat, text) = (LoadedImage.Icon(64, 76), Ui.Text("", Style.Paper.Sized(27)).Shrinks());
        seat.LoadIcon(icon);
        text.Says(desc);
        // Below the words, so that they stay easy to read.
        var night = Ui.Colour(new(0xffcfc1df), radius: 18).Fill((4, 4, 4, 10));
        var row = Ui.Layers(Ui.Piece(Kit.Card).Fill(), night, Ui.Row(20, Ui.Layers(seat, VipButton.Number(lvl, 32).At(Align.BottomLeft, -8, 2)).Size(64, 76), text.Wide(), check, padlock, way).Pad(14, 0, 22, 6).Fill());
        if (opens is null) way.Object.IsActive = false;
        else padlock.Object.IsActive = false;
        var line = (opens is null ? row.Object : Ui.Touchable(opens, row.Fill()).Object).Add(new UIVipBoost());
        line.states = [new(() => Show(false)), new(() => Show(true))];
        ((LayoutElement?)line.Get<LayoutElement>() ?? line.Object.Add(new LayoutElement())).MinHeight = Height;
        return line;

        void Show(bool isReached)
        {
            (check.Object.IsActive, night.Object.IsActive) = (isReached && opens is null, !isReached);
            padlock.Object.IsActive = !isReached && opens is null;
        }
    }

    public void Show(bool isReached) => ChangeState(states[(int)(isReached ? LvlState.VALIDATED : LvlState.BASIC)]);
}
