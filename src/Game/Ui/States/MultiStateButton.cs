namespace TinAndThread;

/// <summary>A button whose look, sound and action follow its state.</summary>
public class MultiStateButton : MultiStateUI
{
    public enum CommonState { BASIC, LOCKED, HIDDEN, OWNED }

    public sealed class ButtonState : State
    {
        public Action? onClick;
        public GenericButtonSfxEnum sound = GenericButtonSfxEnum.None;

        /// <summary>In place of the generic one.</summary>
        public MenuSound? ownSound;

        /// <summary>A tap only tells why not.</summary>
        public bool refuses;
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
        if (SoundManager.GetInstance() is { } sounds)
        {
            if (buttonCurrent.refuses) sounds.PlayRefusal();
            else if (buttonCurrent.ownSound is { } own) sounds.PlayTap(own);
            else if (buttonCurrent.sound != GenericButtonSfxEnum.None) sounds.PlayGenericButtonSound(buttonCurrent.sound);
        }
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
