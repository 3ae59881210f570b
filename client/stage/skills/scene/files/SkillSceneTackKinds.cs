using System.Numerics;
using Vorna.Engine;

namespace Vorna;

// The nine kinds of tack as stored in a file. Times are in seconds. A SkillID of 0 means any skill; with any other id, the cut-in ends
// early unless that is its current skill.

/// <summary>A tack that goes from one colour to another.</summary>
public abstract class SkillSceneTackColored : SkillSceneTack
{
    public SceneTackColor StartColor, EndColor;

    public Color GetStartColor() => StartColor.GetColor();
    public Color GetEndColor() => EndColor.GetColor();

    // Agreed names that nothing uses at present.
    public void SetStartColor(Color color) => StartColor.SetColor(color.R, color.G, color.B, color.A);
    public void SetEndColor(Color color) => EndColor.SetColor(color.R, color.G, color.B, color.A);
}

public enum eSkillTackStartType { Current, Fixed }

public enum EDSkillSceneTackBGType { BG, TopDown, All }

public sealed class SkillSceneTackBG : SkillSceneTackColored
{
    public eSkillTackStartType StartType;
    public EDSkillSceneTackBGType BGType;
    public float GoalTime;

    public override eSkillSceneType GetSceneType() => eSkillSceneType.BG;

    protected override DSkillSceneTack CreateTack() => new DSkillSceneTackBG(this);
}

public sealed class SkillSceneTackSpine : SkillSceneTackColored
{
    public string SpineName = "", AnimationName = "";
    public int characterID;
    public bool IsInGameSpine, IsPlayAnimation, IsColorChange, IsStartColor;

    public override eSkillSceneType GetSceneType() => eSkillSceneType.SpineAnimation;

    protected override DSkillSceneTack CreateTack() => new DSkillSceneTackSpine(this);
}

public sealed class SkillSceneTackEffect : SkillSceneTack
{
    public string EffectName = "";

    public override eSkillSceneType GetSceneType() => eSkillSceneType.Effect;

    protected override DSkillSceneTack CreateTack() => new DSkillSceneTackEffect(this);
}

/// <summary>Only fields with a block, or all.</summary>
public enum eFieldObjectType { Block, Field }

/// <summary>One effect for each field, or one for each group of the range.</summary>
public enum EDSkillSceneEffectType { Block, BlockGroup }

public sealed class SkillSceneTackFieldsEffect : SkillSceneTack
{
    public int SkillID;
    public string EffectName = "";
    public eFieldObjectType FieldType;
    public EDSkillSceneEffectType EffectType;

    /// <summary>The delay between one order or group and the next.</summary>
    public float EffectTime;

    public override eSkillSceneType GetSceneType() => eSkillSceneType.FieldsEffect;

    protected override DSkillSceneTack CreateTack() => new DSkillSceneTackFieldsEffect(this);
}

public enum EDSkillSceneTackDirectEffectType { Line, Jump }

public enum EDSkillSceneTackDirectEffectResType { Effect, Spine }

public enum EDSkillSceneTackDirectEffectWay { Horizon, Vertical }

public enum EDSkillSceneTackDirecTargetType { ControlPoint }

public sealed class SkillSceneTackDirectEffect : SkillSceneTack
{
    public int SkillID;
    public EDSkillSceneTackDirectEffectType Type;
    public EDSkillSceneTackDirectEffectResType ResType;
    public float IntervalTime;
    public string DirectEffectName = "", ArriveEffectName = "", SpineName = "";
    public float JumpTime, JumpAngle, JumpPower;

    /// <summary>One for each target; further targets get nothing.</summary>
    public List<SkillSceneTackDirectEffectInfo> DirectInfoList = [];

    public override eSkillSceneType GetSceneType() => eSkillSceneType.DirectEffect;

    public List<DSkillSceneTackDirectEffectInfo> GetImportDirectInfos() =>
        [.. (DirectInfoList ?? []).Where(info => info != null)
            .Select(info => new DSkillSceneTackDirectEffectInfo(info.WayType, info.GetPosition()))];

    protected override DSkillSceneTack CreateTack() => new DSkillSceneTackDirectEffect(this);
}

public sealed class SkillSceneTackDirectEffectInfo
{
    public EDSkillSceneTackDirectEffectWay WayType;
    public SceneTackVector3 Position;

    public Vector3 GetPosition() => Position.GetVector3();

    // Agreed names that nothing uses at present.
    public void SetPosition(float x, float y, float z) => Position.SetVector3(x, y, z);
}

public sealed class SkillSceneTackUseSkill : SkillSceneTack
{
    public override eSkillSceneType GetSceneType() => eSkillSceneType.UseSkill;

    protected override DSkillSceneTack CreateTack() => new DSkillSceneTackUseSkill();
}

public sealed class SkillSceneTackMasking : SkillSceneTack
{
    public int SkillID;

    /// <summary>The delay between one order's shine and the next.</summary>
    public float InterValTime;

    public bool IsFade;
    public float FadeInStartTime, FadeInEndTime, FadeOutStartTime, FadeOutEndTime, ShineStartTime, ShineEndTime;

    public override eSkillSceneType GetSceneType() => eSkillSceneType.Masking;

    protected override DSkillSceneTack CreateTack() => new DSkillSceneTackMasking(this);
}

public sealed class SkillSceneTackCombineSkill : SkillSceneTack
{
    public override eSkillSceneType GetSceneType() => eSkillSceneType.CombineSkill;

    protected override DSkillSceneTack CreateTack() => new DSkillSceneTackCombineSkill();
}

public sealed class SkillSceneTackSound : SkillSceneTack
{
    public string SoundName = "";

    public override eSkillSceneType GetSceneType() => eSkillSceneType.Sound;

    protected override DSkillSceneTack CreateTack() => new DSkillSceneTackSound(this);
}
