using Vorna.Engine;

namespace Vorna;

/// <summary>The state that the home tools pass to each other from scene to scene.</summary>
public sealed class DDioramaStageInfoCache : Component, IVornaComponent
{
    private DioramaStageData _stageData;

    /// <summary>Whether a plan has been stored.</summary>
    public bool Initialized { get; private set; }
    /// <summary>The step that the runner opens with.</summary>
    public int PlayLevel { get; set; } = 1;
    public DioramaStageData StageData { get => _stageData; set => (_stageData, Initialized) = (value, true); }
    /// <summary>The name of the file that the editor loaded last, without folder and extension.</summary>
    public string StageName { get; set; } = "";
    /// <summary>The file that <see cref="StageData"/> belongs to; empty for a home that was never saved.</summary>
    public string StageFile { get; set; } = "";
    /// <summary>The text of <see cref="StageData"/> when it was last saved, which tells whether it has changed since.</summary>
    public string KeptStage { get; set; } = "";
    /// <summary>The toy that a viewer has shown last.</summary>
    public int CurrentCharacterID { get; set; } = 1001;

    /// <summary>Does nothing.</summary>
    public void Init() { }
}
