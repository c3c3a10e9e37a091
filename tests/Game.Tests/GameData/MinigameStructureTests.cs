/*
 * Checks how a tree of minigame steps offers the next action, hands out results and decides
 * whether it is complete. Leaf and Node build the tree with one result apiece, so counting results
 * tells who has finished. The sequence test walks the cycle of Init, validating the action,
 * collecting results and NextIndex; the other test asks a node directly without Init.
 */
using static TinAndThread.MinigameStructure.MinigameSequenceType;

namespace TinAndThread.Tests;

public class MinigameStructureTests
{
    /// <summary>
    /// The flag matters to a parent of type Some, which looks at the steps marked with it.
    /// </summary>
    static MinigameStructure Leaf(bool isRequired = false) => new() { requiredForStructureTypeSome = isRequired, minigameActionResults = [new()] };

    static MinigameStructure Node(MinigameStructure.MinigameSequenceType type, params MinigameStructure[] children) =>
        new() { structureDataType = MinigameStructure.StructureDataType.Structure, minigameType = type, subStructure = [.. children], minigameActionResults = [new()] };

    [Fact]
    public void ASequenceExpectsOneStepAfterAnother()
    {
        MinigameStructure[] steps = [Leaf(), Leaf()];
        var tree = Node(Sequence, steps);
        tree.Init();
        foreach (var step in steps)
        {
            Assert.Equal([step], tree.GetMinigameActionSequences());
            step.minigameAction.ValidateAction();
            // The first step brings its own result; the last one also completes the sequence, so
            // the result of the node comes along and makes 2. Asking again gives nothing, because
            // results are handed out once.
            Assert.Equal(step == steps[^1] ? 2 : 1, tree.GetMinigameActionResults().Count);
            Assert.Empty(tree.GetMinigameActionResults());
            tree.NextIndex();
        }
        Assert.Empty(tree.GetMinigameActionSequences());
        // Init brings the sequence back to its first step, even though the actions were validated
        // before.
        tree.Init();
        Assert.Equal([steps[0]], tree.GetMinigameActionSequences());
    }

    /// <summary>
    /// Without steps Any fails and All holds. With one of two steps done, Some is content because
    /// the finished step is the required one.
    /// </summary>
    [Theory]
    [InlineData(Any, 0, 0, false)]
    [InlineData(All, 0, 0, true)]
    [InlineData(Any, 2, 1, true)]
    [InlineData(All, 2, 1, false)]
    [InlineData(Some, 2, 1, true)]
    public void ANodeCombinesItsSteps(MinigameStructure.MinigameSequenceType type, int count, int done, bool isCompleted)
    {
        var steps = Enumerable.Range(0, count).Select(i => Leaf(isRequired: i == 0)).ToArray();
        foreach (var step in steps.Take(done)) step.minigameAction.ValidateAction();
        Assert.Equal(isCompleted, Node(type, steps).SequenceIsValidated());
    }
}
