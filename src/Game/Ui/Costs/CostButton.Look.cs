namespace TinAndThread;

public partial class CostButton
{
    /// <summary>
    /// A button with a word and its price. It turns grey when the player cannot pay; a tap then says why, unless
    /// <paramref name="blocked"/> does.
    /// </summary>
    public static CostButton Make(string? key, ButtonLook look, Action bought, Action? blocked = null, float height = 84,
        GenericButtonSfxEnum sound = GenericButtonSfxEnum.Action)
    {
        var button = Ui.Button(key, look, height: height);
        var style = Style.Button.Sized(MathF.Round(height * 0.4f));
        var cost = UICost.Make(style);
        cost.Object.IsActive = false;
        button.Content!.Object.Add(Line([cost], button.Content.Object.Get<StackLayout>()!.Spacing).Object);
        var component = new CostButton { uiCosts = [cost], multiState = button.With(new MultiStateButton { button = button }) };
        component.states[(int)State.CUSTOM_FREE] = new() { changes = () => button.Look = look, onClick = bought, sound = sound };
        component.states[(int)State.CAN_BUY] = new()
        {
            changes = () => button.Look = look, onClick = bought, sound = sound,
            ownSound = sound == GenericButtonSfxEnum.Action ? new MenuSound { clip = new("interface/pay") } : null,
        };
        component.states[(int)State.CAN_NOT_BUY] = new() { refuses = true, changes = () => button.Look = look with { Normal = look.Disabled, Pressed = look.Disabled }, onClick = blocked ?? component.Notify };
        return button.With(component);
    }
}
