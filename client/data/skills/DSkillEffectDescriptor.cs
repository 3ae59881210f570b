/*
 * Holds the effect names of each skill effect group, with missing names turned into empty strings.
 * Load fills the table from a server message. When skills are linked, DSkillDescriptor.Manager
 * matches its SkillEffect text to Name without regard to case and keeps the row found, or None.
 * This table must therefore be loaded before the skills are linked.
 */
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>The effects of a skill, each for the part of the stage that it is named after. Empty ones play nothing.</summary>
public sealed class DSkillEffectDescriptor : Descriptor<int>
{
    /// <summary>
    /// One shared instance for skills that name no known group, so that their SkillEffectDescriptor
    /// is not null after linking. It is built from a row with nothing set.
    /// </summary>
    public static readonly DSkillEffectDescriptor None = new(0, new GameSkillEffectGroup());

    /// <summary>
    /// Names that skills refer to must be unique even when case is ignored, because linking a skill
    /// that matches two rows throws.
    /// </summary>
    public string Name { get; }
    public string Block { get; }
    public string Dusty { get; }
    public string Field { get; }
    public string All { get; }
    public string Upside { get; }
    public string DownSide { get; }
    public string Score { get; }
    public string FeverGauge { get; }
    public string SkillGauge { get; }
    public string Time { get; }
    public string Combo { get; }
    public string Character { get; }
    public string Trail { get; }

    public DSkillEffectDescriptor(int id, GameSkillEffectGroup row) : base(id)
    {
        Name = ValidateDataString(row.groupName);
        Block = ValidateDataString(row.block);
        Dusty = ValidateDataString(row.dusty);
        Field = ValidateDataString(row.field);
        All = ValidateDataString(row.all);
        Upside = ValidateDataString(row.upSide);
        DownSide = ValidateDataString(row.downSide);
        Score = ValidateDataString(row.score);
        FeverGauge = ValidateDataString(row.feverGauge);
        SkillGauge = ValidateDataString(row.skillGauge);
        Time = ValidateDataString(row.time);
        Combo = ValidateDataString(row.combo);
        Character = ValidateDataString(row.character);
        Trail = ValidateDataString(row.trail);
    }

    /// <summary>
    /// The server can write a missing name as the word "null", which would otherwise be taken for
    /// an effect's name. The match is exact: "null" becomes empty, but "NULL" or a text with spaces
    /// around it is kept.
    /// </summary>
    private static string ValidateDataString(string? text) => text is null or "null" ? "" : text;

    public sealed class Manager : DescriptorManager<int, DSkillEffectDescriptor>, IReceivedDescriptorManager
    {
        /// <summary>
        /// Replaced rows don't reach skills that are already linked; those keep the old descriptors
        /// until they are linked again.
        /// </summary>
        public override void Load(IServerMessage message) =>
            Fill(((GameSkillEffectGroupInfo)message).skillEffectGroupDict, (id, row) => new(id, row));
    }

    // Agreed names that nothing uses at present.
    public DSkillEffectDescriptor(int id, SkillEffectData.SkillEffect row) : this(id, new GameSkillEffectGroup
    {
        groupName = row.GroupName,
        block = row.Block,
        dusty = row.Dusty,
        field = row.Field,
        all = row.All,
        upSide = row.Upside,
        downSide = row.DownSide,
        score = row.Score,
        feverGauge = row.FeverGauge,
        skillGauge = row.SkillGauge,
        time = row.Time,
        combo = row.Combo,
        character = row.Character,
        trail = row.Trail
    })
    { }
}
