/*
 * Turns the server's character rows into descriptors joined with their looks, skills and dioramas.
 * Load keeps the received rows in a list of their own, and Link rebuilds the table from it, taking
 * in only rows whose look and diorama are known. The appearance properties pass through to
 * ResDescriptor, so they work only on linked rows. Get answers an unknown id with another
 * character if there is one, while the look-ups by diorama and by resource return null.
 */
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>A playable toy. Its appearance is in <see cref="ResDescriptor"/>.</summary>
public sealed class DCharacterDescriptor(int id, GameCharacter row) : Descriptor<int>(id)
{
    public int BlockScore { get; } = row.blockScore;
    public List<CharacterSkillData> SkillDataList { get; } = row.skillDataList.ConvertAll(skill =>
        new CharacterSkillData(skill.skillId, skill.maxSp));
    public int DioramaId { get; } = row.dioramaId;
    public string Grade { get; } = row.grade;

    public List<DCharacterSkill> SkillList { get; private set; } = [];
    /// <summary>
    /// Stays null until Link sets it, also for a row that Link leaves out; reading Name or
    /// Thumbnail on such a row throws.
    /// </summary>
    public DCharacterResDescriptor ResDescriptor { get; private set; } = null!;
    public DDioramaDataDescriptor DioramaDataDescriptor { get; private set; } = null!;

    public string Name => ResDescriptor.Name;
    public string Theme => ResDescriptor.Theme;
    public string NameKey => ResDescriptor.NameKey;
    public string ThemeKey => ResDescriptor.ThemeKey;
    public string Series => ResDescriptor.Series;
    public string ResourceId => ResDescriptor.ResourceId;
    public Sprite? Thumbnail => ResDescriptor.Thumbnail;
    public Sprite? ThumbnailReverse => ResDescriptor.ThumbnailReverse;
    public Sprite? ThumbnailFace => ResDescriptor.ThumbnailFace;
    public Sprite? ThumbnailFaceReverse => ResDescriptor.ThumbnailFaceReverse;
    public List<DBlockColorDescriptor> BlockColorList => ResDescriptor.BlockColorList;
    public string InGameAni1 => ResDescriptor.InGameAni1;
    public string InGameAni2 => ResDescriptor.InGameAni2;
    public string InGameAni3 => ResDescriptor.InGameAni3;

    /// <param name="SkillDescriptor">The skill.</param>
    /// <param name="MaxSp">The skill points that fill its gauge.</param>
    public readonly record struct DCharacterSkill(DSkillDescriptor SkillDescriptor, int MaxSp);

    public sealed class Manager : DescriptorManager<int, DCharacterDescriptor>, IReceivedDescriptorManager
    {
        private readonly Dictionary<int, DCharacterDescriptor> _characterDescriptorByDioramaId = [];
        private readonly Dictionary<string, DCharacterDescriptor> _characterDescriptorByResourceId = [];
        /// <summary>
        /// Ids that have been reported. Neither Load nor Link empties it, so an id is logged once
        /// for the life of the manager, however often it is asked for.
        /// </summary>
        private readonly HashSet<int> _unknownIds = [];
        /// <summary>
        /// The rows as received, including those that Link leaves out of the table.
        /// </summary>
        private List<DCharacterDescriptor> _received = [];

        /// <summary>The experience with which a character begins.</summary>
        public int MinExp => 0;

        public DCharacterDescriptor? GetByDioramaId(int dioramaId) => _characterDescriptorByDioramaId.GetValueOrDefault(dioramaId);
        public DCharacterDescriptor? GetByResourceId(string resourceId) => _characterDescriptorByResourceId.GetValueOrDefault(resourceId);

        /// <summary>
        /// Another toy takes the place of one that this game doesn't know, as when the server has been updated and the game hasn't.
        /// </summary>
        public override DCharacterDescriptor Get(int id) => Find(id) ?? StandIn(id, _ => true);

        /// <inheritdoc cref="Get(int)"/>
        /// <param name="id">The toy.</param>
        /// <param name="color">The colour that it stands for, and another toy should have.</param>
        public DCharacterDescriptor Get(int id, DBlockColorDescriptor color) =>
            Find(id) ?? StandIn(id, row => row.BlockColorList.Contains(color));

        /// <summary>
        /// Takes the first row that fits, else the first row at all. If no character has the wanted
        /// colour, the caller thus gets one of another colour. Only an empty table leads to
        /// base.Get. The answer isn't stored, so it can change when the table does.
        /// </summary>
        private DCharacterDescriptor StandIn(int id, Func<DCharacterDescriptor, bool> isFitting)
        {
            if (_unknownIds.Add(id)) Log.Error($"There is no toy {id} in this game. Others take its place.");
            return Values().FirstOrDefault(isFitting) ?? FirstOrDefault() ?? base.Get(id);
        }

        public override void Load(IServerMessage message)
        {
            _characterDescriptorByDioramaId.Clear();
            _characterDescriptorByResourceId.Clear();
            Fill(((GameCharacterInfo)message).characterDict, (id, row) => new(id, row));
            // A copy, because Link clears the table. Without it, a row left out by one Link could
            // not come back in the next, when its look or diorama may be known.
            _received = [.. Values()];
        }

        public override void Link(DGameData gameData)
        {
            _characterDescriptorByDioramaId.Clear();
            _characterDescriptorByResourceId.Clear();
            Clear();
            foreach (var row in _received)
            {
                // The tables of looks and dioramas have to be filled before this runs, or every
                // character is left out.
                if (!gameData.CharacterResDescriptorManager.Has(row.Id)
                    || !gameData.DioramaDescriptorManager.DioramaDataDescriptorManager.Has(row.DioramaId))
                {
                    Log.Error($"The toy {row.Id} is left out: it has no look or no home here.");
                    continue;
                }
                Put(row.Id, row);
                row.GameData = gameData;
                // Skills that aren't known are dropped without a message, so positions can differ
                // from SkillDataList: of the skills 1, 2 and 3 with 2 unknown, index 1 holds skill
                // 3.
                row.SkillList = [.. row.SkillDataList.Where(skill => gameData.SkillDescriptorManager.Find(skill.SkillId) != null)
                    .Select(skill => new DCharacterSkill(gameData.SkillDescriptorManager.Get(skill.SkillId), skill.MaxSp))];
                row.ResDescriptor = gameData.CharacterResDescriptorManager.Get(row.Id);
                row.DioramaDataDescriptor = gameData.DioramaDescriptorManager.GetDioramaData(row.DioramaId);
                // If two characters share a diorama, the first received is the one found by it;
                // the other is still found by id.
                _characterDescriptorByDioramaId.TryAdd(row.DioramaDataDescriptor.Id, row);
                // ResourceId is read through ResDescriptor, so this must come after that has been
                // set.
                _characterDescriptorByResourceId.TryAdd(row.ResourceId, row);
            }
        }
    }
}

/// <param name="SkillId">The skill's row.</param>
/// <param name="MaxSp">The skill points that fill its gauge.</param>
public readonly record struct CharacterSkillData(int SkillId, int MaxSp);
