namespace Vorna;

/// <summary>Which of the publisher's services the game runs against.</summary>
public enum Phase { SandboxPhase, StagingPhase, ReleasePhase }

public static class DVornaConfig
{
    public static Phase servicePhase { get; set; } = Phase.ReleasePhase;
}
