namespace TinAndThread;

public sealed class GenericButtonSFX : Component, IClickSound
{
    public GenericButtonSfxEnum sound = GenericButtonSfxEnum.None;

    protected override void OnStarted()
    {
        if (Get<Button>() is { } button) button.Clicked += () => SoundManager.GetInstance()?.PlayGenericButtonSound(sound);
    }
}
