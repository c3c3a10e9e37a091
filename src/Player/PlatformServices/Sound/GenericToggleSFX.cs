namespace TinAndThread;

public sealed class GenericToggleSFX : Component, IClickSound
{
    public GenericButtonSfxEnum sound = GenericButtonSfxEnum.Action;

    protected override void OnStarted()
    {
        if (Get<Toggle>() is { } toggle) toggle.Changed += _ => SoundManager.GetInstance()?.PlayGenericButtonSound(sound);
    }
}
