namespace TinAndThread;

public enum ShelterInputDirection { NONE, LEFT, RIGHT }

/// <summary>A button that lets the led toy step aside behind its edge for as long as it is held.</summary>
public sealed class ShelterMoveInputController : UiBehaviour
{
    ShooterHands gameController = null!;
    ShelterInputDirection inputDirection;
    Button button = null!;

    public static ShelterMoveInputController Make(ShooterHands hands, ShelterInputDirection direction) => Ui.For<ShelterMoveInputController>(one =>
    {
        (one.gameController, one.inputDirection) = (hands, direction);
        one.button = Ui.RoundButton("nav-back", Look.Way, null, 96);
        one.button.Icon!.IsMirrored = direction == ShelterInputDirection.RIGHT;
        return one.button;
    });

    protected override void OnFrame()
    {
        if (button.State == ControlState.Pressed) gameController.Aside = inputDirection;
        else if (gameController.Aside == inputDirection) gameController.Aside = ShelterInputDirection.NONE;
    }
}
