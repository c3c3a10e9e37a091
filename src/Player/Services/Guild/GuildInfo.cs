/*
 * Models a guild with its members, settings, roles, applications and log entries, and compares
 * guilds by value. Settings and Member are records and Icon brings its own equality, so Equals can
 * compare them directly. Update copies the changeable part from another instance and leaves id and
 * members alone.
 */
namespace TinAndThread;

/// <summary>A guild. Two are equal when all they show is.</summary>
public sealed partial class GuildInfo
{
    public enum Role { KICK = 0, MASTER = 1, OFFICER = 500, MEMBER = 1000 }
    public enum VerificationMode { AUTO, VERIFICATION, LOCKED }

    /// <summary>
    /// KICK has no text here, so indexing with it throws.
    /// </summary>
    public static readonly IReadOnlyDictionary<Role, string> roleLoca = new Dictionary<Role, string>
    {
        [Role.MASTER] = "GUILD_ROLE_MASTER_TEXT", [Role.OFFICER] = "GUILD_ROLE_OFFICER_TEXT", [Role.MEMBER] = "GUILD_ROLE_MEMBER_TEXT",
    };

    public long id = -1;
    public string name = "";
    public int memberCount;
    /// <summary>
    /// Null means not loaded, which Equals keeps apart from an empty list; the order of members
    /// counts as well.
    /// </summary>
    public List<Member>? members;
    public string announcement = "";
    /// <summary>
    /// Update takes over the reference, so afterwards both guilds share one Settings object and a
    /// change inside it shows in both.
    /// </summary>
    public Settings settings = new();
    public Icon icon = new();

    public sealed record Member(string id, Role role);

    public sealed record Settings
    {
        public int minLvl;
        public VerificationMode verification;
        public string introduction = "";
        public string lang = "";

        /// <summary>
        /// Needs a separate copy as previous: an object changed in place equals itself.
        /// </summary>
        public bool HasChanged(Settings previous) => this != previous;
    }

    /// <summary>The player's wish to join.</summary>
    public sealed class Application
    {
        public long id = -1;
        public long guildId = -1;
        public string player = "";
    }

    public sealed class Log
    {
        public long time;
        public string data = "";
    }

    /// <summary>Takes what can change; the members are loaded on their own.</summary>
    public void Update(GuildInfo other) =>
        (name, memberCount, announcement, settings, icon) = (other.name, other.memberCount, other.announcement, other.settings, other.icon);

    public override bool Equals(object? obj) =>
        obj is GuildInfo other && (id, name, memberCount, announcement, settings, icon) == (other.id, other.name, other.memberCount, other.announcement, other.settings, other.icon)
        && (members is null ? other.members is null : other.members is not null && members.SequenceEqual(other.members));

    /// <summary>
    /// Equal guilds have equal ids, so the id alone suffices, and a new name or icon doesn't move a
    /// guild within a hash table.
    /// </summary>
    public override int GetHashCode() => id.GetHashCode();
    public static bool operator ==(GuildInfo? one, GuildInfo? two) => one is null ? two is null : one.Equals(two);
    public static bool operator !=(GuildInfo? one, GuildInfo? two) => !(one == two);
}
