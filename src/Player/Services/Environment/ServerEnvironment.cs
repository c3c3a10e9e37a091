/*
 * Describes the back ends a game may talk to and the state of a chosen one.
 * AllEnvironmentsResponse carries the list to choose from, while DefaultServerResponse and
 * ServerStatusResponse each carry one AppEnvInfo with its maintenance flag, allowed versions and
 * endpoints.
 */
namespace TinAndThread;

/// <summary>A back end that the game could belong to.</summary>
public sealed class ServerEnvironment
{
    public string family = "";
    public string statusEndpoint = "";
    public string env = "";

    public string GetStatusEndpoint() => statusEndpoint;
}

public sealed class EndpointInfo
{
    public string name = "";
    public string urlPrefix = "";
    public string? apiKey;
    public Dictionary<string, string> labels = [];
}

/// <summary>The state of one and what it offers to which versions.</summary>
public sealed class AppEnvInfo
{
    public string env = "";
    public bool maintenance;
    public string? appId;
    public string? releaseTag;
    public string dlcTag = "";
    public List<string> allowedVersions = [];
    public List<EndpointInfo> endpoints = [];
    public Dictionary<string, string> DlcTags = [];
    public string? chatKey;
}

public sealed class AllEnvironmentsResponse : BaseResponse
{
    public List<ServerEnvironment> envs = [];
}

public sealed class DefaultServerResponse : BaseResponse
{
    public AppEnvInfo app = new();
}

public sealed class ServerStatusResponse : BaseResponse
{
    /// <summary>
    /// Null unless the answer brings one, so test it before reading maintenance;
    /// DefaultServerResponse starts with an empty AppEnvInfo instead.
    /// </summary>
    public AppEnvInfo? app;
}
