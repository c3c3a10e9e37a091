namespace TinAndThread;

public partial class TextProvider
{
    /// <summary>A text key with the inputs of its placeholders.</summary>
    public sealed class LocaInfo
    {
        public string key = "";
        public List<string> inputs = [];

        public LocaInfo() { }

        public LocaInfo(string key, List<string> inputs) => (this.key, this.inputs) = (key, inputs);

        public static implicit operator LocaInfo(string key) => new(key, []);
        public static implicit operator LocaInfo((string key, string input) pair) => new(pair.key, [pair.input]);
        public static implicit operator LocaInfo((string key, List<string> inputs) pair) => new(pair.key, pair.inputs);
    }
}
