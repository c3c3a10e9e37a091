namespace TinAndThread;

/// <summary>A button whose look, sound and action follow its state.</summary>
public class MultiStateButton : MultiStateUI
{
    public enum CommonState { BASIC, LOCKED, HIDDEN, OWNED }

    public sealed class ButtonState : State
    {
        public Action? onClick;
        public GenericButtonSfxEnum sound = GenericButtonSfxEnum.None;
    }

    public Button? button;
    ButtonState? buttonCurrent;

    public bool Interactable { set { if (button is not null) button.IsInteractable = value; } }

    public void ChangeState(ButtonState? state)
    {
        buttonCurrent = state;
        base.ChangeState(state);
    }

    /// <summary>To be called again by whoever gave the button an action of its own.</summary>
    public void AddOnClick()
    {
        if (button is null) return;
        button.Clicked -= OnClick;
        button.Clicked += OnClick;
    }

    public void OnClick()
    {
        if (buttonCurrent is null) return;
        if (buttonCurrent.sound != GenericButtonSfxEnum.None) SoundManager.GetInstance()?.PlayGenericButtonSound(buttonCurrent.sound);
        buttonCurrent.onClick?.Invoke();
    }

    protected override void OnCreated()
    {
        button ??= Get<Button>();
        AddOnClick();
    }
}

/// <summary>A button with the states that most have.</summary>
public class ButtonBase : Component
{
    public required MultiStateButton multiState;

    /// <summary>By <see cref="MultiStateButton.CommonState"/>.</summary>
    public MultiStateButton.ButtonState[] states = [new(), new(), new(), new()];

    public void ChangeState(MultiStateButton.CommonState state) => multiState.ChangeState(states[(int)state]);
}
