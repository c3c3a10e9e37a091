namespace TinAndThread;

/// <summary>A word on cloth: free, new.</summary>
public sealed class TextBadge : MultiStateUI
{
    public enum BadgeState { NOTHING, FREE, NEW }

    /// <summary>By <see cref="BadgeState"/>.</summary>
    public State[] states = [new(), new(), new()];

    public void ChangeState(BadgeState state) => ChangeState(states[(int)state]);

    public static TextBadge Make(float size = 24)
    {
        Image free = Ui.Tag("BADGE_FREE", "orange", size), news = Ui.Tag("BADGE_NEW", "red", size);
        free.Object.IsActive = news.Object.IsActive = false;
        return Ui.Row(0, free, news).With(new TextBadge
        {
            states = [new(() => Show(false, false)), new(() => Show(true, false)), new(() => Show(false, true))],
        });

        void Show(bool isFree, bool isNew) => (free.Object.IsActive, news.Object.IsActive) = (isFree, isNew);
    }
}
