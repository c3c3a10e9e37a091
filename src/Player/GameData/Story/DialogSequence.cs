/*
 * Pairs the lines of a conversation with a left and a right character. A line carries only its
 * side, which GetCharacter turns into the character.
 */
namespace TinAndThread;

public enum DialogTextMode { ALL_AT_ONCE, WORD_BY_WORD, LINE_BY_LINE, CHARACTER_BY_CHARACTER }

/// <summary>One conversation of up to two characters.</summary>
public sealed class DialogSequence : DataAsset
{
    public DialogTextMode textMode;
    public DialogCharacter? leftCharacter;
    public DialogCharacter? rightCharacter;
    public List<DialogElement> dialogElements = [];

    /// <summary>Seconds for each step in which the text appears.</summary>
    public float nextDelayTime = 0.033f;

    public int Count => dialogElements.Count;
    public List<DialogElement> DialogElements => dialogElements;
    /// <summary>
    /// Adding or removing a line while this runs makes its next MoveNext throw.
    /// </summary>
    public IEnumerator<DialogElement> GetDialogElements() => dialogElements.GetEnumerator();
    public DialogTextMode GetDialogTextMode() => textMode;
    public float GetNextDelayTime() => nextDelayTime;

    /// <summary>
    /// Null for a side without a character as well, so callers must check.
    /// </summary>
    public DialogCharacter? GetCharacter(DialogSide side) => side switch
    {
        DialogSide.LEFT => leftCharacter,
        DialogSide.RIGHT => rightCharacter,
        _ => null,
    };
}
