namespace TinAndThread;

/// <summary>A tree of interactions: its leaves are single ones, its nodes say how they combine.</summary>
public sealed class MinigameStructure
{
    public enum StructureDataType { Structure, Action }

    public enum MinigameSequenceType { Sequence, Any, All, Some }

    public StructureDataType structureDataType = StructureDataType.Action;
    public MinigameSequenceType minigameType = MinigameSequenceType.Any;
    public List<MinigameStructure> subStructure = [];
    public MinigameAction minigameAction = new();

    /// <summary>A parent of the type "Some" waits for this one.</summary>
    public bool requiredForStructureTypeSome;

    /// <summary>Played when this part of the tree is completed.</summary>
    public List<MinigameActionResult> minigameActionResults = [];

    int indexOfSequence;
    bool resultIsPlayed;

    /// <summary>Begins anew.</summary>
    public void Init()
    {
        minigameAction.Init();
        (indexOfSequence, resultIsPlayed) = (0, false);
        if (structureDataType == StructureDataType.Structure) subStructure.ForEach(child => child.Init());
    }

    /// <summary>The results of the whole tree, children first.</summary>
    IEnumerable<MinigameActionResult> AllResults => subStructure.SelectMany(child => child.AllResults).Concat(minigameActionResults);

    /// <summary>Loads the visuals that aren't there yet.</summary>
    public List<SkillFxWithoutTarget> GetResultFx()
    {
        List<SkillFxWithoutTarget> missing =
            [.. AllResults.Where(result => result.actionType == MinigameActionResultType.PLAY_FX).Select(result => result.effect).OfType<SkillFxWithoutTarget>().Where(fx => !fx.IsPreloaded)];
        missing.ForEach(fx => fx.PreloadFx());
        return missing;
    }

    public List<MenuSoundRef> GetResultSound()
    {
        List<MenuSoundRef> sounds = [.. AllResults.Where(result => result.actionType == MinigameActionResultType.SOUND).Select(result => result.soundResult).OfType<MenuSoundRef>()];
        sounds.ForEach(sound => sound.Load());
        return sounds;
    }

    public bool ResultIsPlayed() => resultIsPlayed;

    public bool SequenceIsValidated() => structureDataType == StructureDataType.Action
        ? minigameAction.IsValidated()
        : minigameType switch
        {
            MinigameSequenceType.Sequence or MinigameSequenceType.All => subStructure.TrueForAll(child => child.SequenceIsValidated()),
            MinigameSequenceType.Any => subStructure.Exists(child => child.SequenceIsValidated()),
            MinigameSequenceType.Some => subStructure.TrueForAll(child => !child.requiredForStructureTypeSome || child.SequenceIsValidated()),
            _ => false,
        };

    /// <summary>The leaves whose interactions are expected now.</summary>
    public List<MinigameStructure> GetMinigameActionSequences()
    {
        if (structureDataType == StructureDataType.Action) return [this];
        if (minigameType != MinigameSequenceType.Sequence)
            return [.. subStructure.Where(child => !child.SequenceIsValidated()).SelectMany(child => child.GetMinigameActionSequences())];
        return indexOfSequence < subStructure.Count ? subStructure[indexOfSequence].GetMinigameActionSequences() : [];
    }

    /// <summary>The next thing without which it doesn't go on.</summary>
    public MinigameAction? NextRequired()
    {
        if (SequenceIsValidated()) return null;
        if (structureDataType == StructureDataType.Action) return minigameAction;
        var parts = subStructure.Where(child => minigameType != MinigameSequenceType.Some || child.requiredForStructureTypeSome);
        return parts.Select(static child => child.NextRequired()).FirstOrDefault(static action => action is not null);
    }

    /// <summary>What nobody has to do, but may: the jokes.</summary>
    public IEnumerable<MinigameStructure> Extras =>
        subStructure.SelectMany(child => minigameType == MinigameSequenceType.Some && !child.requiredForStructureTypeSome ? [child] : child.Extras);

    /// <summary>The results due now, children first. Each is handed out once.</summary>
    public List<MinigameActionResult> GetMinigameActionResults()
    {
        var due = structureDataType == StructureDataType.Structure ? subStructure.SelectMany(child => child.GetMinigameActionResults()).ToList() : [];
        if (resultIsPlayed || !SequenceIsValidated()) return due;
        resultIsPlayed = true;
        due.AddRange(minigameActionResults);
        return due;
    }

    /// <summary>Moves every sequence on whose current step is done.</summary>
    public void NextIndex()
    {
        if (indexOfSequence >= subStructure.Count) return;
        foreach (var child in subStructure) child.NextIndex();
        if (minigameType == MinigameSequenceType.Sequence && subStructure[indexOfSequence].SequenceIsValidated()) indexOfSequence++;
    }
}
