using System.Numerics;

namespace TinAndThread;

/// <summary>A battle on a map.</summary>
public sealed class BattleNode : UiBehaviour
{
    public Label? stageNumber;
    public MenuSound selectSound = new() { clip = new SoundReference("interface/select") }, unlockSound = new() { clip = new SoundReference("interface/reveal") };
    public required UiBattleNode view;
    BattleData? battleDataLoaded;

    /// <summary>Its middle in the region.</summary>
    public Vector2 Place { get; init; }

    /// <summary>Beside the way: a win there changes nothing on it.</summary>
    public bool IsSide { get; init; }

    public event Action<BattleNode>? Tapped;

    public BattleData? GetBattleData() => battleDataLoaded;

    public void SetBattleData(BattleData battle)
    {
        battleDataLoaded = battle;
        stageNumber?.Say(battle.GetNodeText);
        view.Init(battle);
    }

    public void Select(bool isSelected) => view.UpdateState(isSelected);

    public void Tap() => Tapped?.Invoke(this);
    public void PlaySoundSelectNode() => SoundManager.GetInstance()?.PlayMenuSound(selectSound);
    public void PlayUnlockNode() => SoundManager.GetInstance()?.PlayMenuSound(unlockSound);
}
