/*
 * Shows a skill block as one sprite, named by its property.
 */
namespace Vorna;

public sealed class DSkillBlockModel : DBlockSpriteModel
{
    public override void SetSprite() => DSpriteUtil.SetSprite(_sprite, EDAssetBundle.Sprite_InGame_Block_Skill, _property.ResourceId);
}
