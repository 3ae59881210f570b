using Vorna.Engine;

namespace Vorna;

/// <summary>What the game knows of a kind of blocks apart from its classes.</summary>
/// <param name="Priority">A block can be displaced by one of higher priority.</param>
/// <param name="Mark">Precedes its colour or number in a <see cref="BoardText"/>.</param>
/// <param name="Sprites">Loaded before a stage starts.</param>
/// <param name="AllocatePool">Makes the pool of its actors.</param>
public sealed record BlockKind(Enum_Block Type, int Priority, string Mark, EDAssetBundle Sprites, Action<DActorManager> AllocatePool)
{
    public static readonly BlockKind[] All =
    [
        Row<DNormalBlockActor>(Enum_Block.NORMAL, 1, "", EDAssetBundle.Sprite_InGame_Block_Normal_Default, 49, from => from.NormalBlock),
        Row<DItemBlockActor>(Enum_Block.ITEM, 2, "=", EDAssetBundle.Sprite_InGame_Block_Item, 0, from => from.ItemBlock),
        Row<DBubbleBlockActor>(Enum_Block.BUBBLE, 3, "@", EDAssetBundle.Sprite_InGame_Block_Bubble, 10, from => from.BubbleBlock),
        Row<DRainbowBlockActor>(Enum_Block.RAINBOW, 4, "*", EDAssetBundle.Sprite_InGame_Block_Rainbow, 10, from => from.RainbowBlock),
        Row<DSkillBlockActor>(Enum_Block.SKILL, 5, "!", EDAssetBundle.Sprite_InGame_Block_Skill, 10, from => from.SkillBlock),
        Row<DDustyBlockActor>(Enum_Block.DUSTY, 6, "", EDAssetBundle.Sprite_InGame_Block_Dusty, 1, from => from.DustyBlock)
    ];

    private static BlockKind Row<T>(Enum_Block type, int priority, string mark, EDAssetBundle sprites, int preload,
        Func<DInGameAssetManager, GameObject?> template) where T : DBlockActor =>
        new(type, priority, mark, sprites, actors => actors.Alloc<T>(template(AssetManager), preload));
}
