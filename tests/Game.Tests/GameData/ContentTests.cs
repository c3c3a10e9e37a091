using Engine;

namespace TinAndThread.Tests;

public class ContentTests
{
    [Fact]
    public void EveryRecordIsSound() => Assert.Equal("", string.Join('\n', GameContent.ReadRecords(new Content()).Faults));
}
