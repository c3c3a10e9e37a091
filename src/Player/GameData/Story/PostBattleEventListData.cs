/*
 * Wraps a list of post-battle records; GetSequences returns the live list.
 */
namespace TinAndThread;

public sealed class PostBattleEventListData : DataAsset
{
    public List<PostBattleEventData> sequences = [];

    public List<PostBattleEventData> GetSequences() => sequences;
}
