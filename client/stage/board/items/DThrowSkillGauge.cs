/*
 * Flies along a curve to the skill button with a trail attached, and adds the points on arrival
 * rather than at the start. The arrival callback also returns the trail and then this object, so a
 * caller should not hold on to it.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Carries skill points from the toy machine to the skill button.</summary>
public sealed class DThrowSkillGauge : Component
{
    public void Initialze(DGameManager gameManager, DInGameSkillButton skillButton, int skillPoint, Vector3 startPosition)
    {
        Transform.Position = startPosition;
        var trail = DEffectSystem.Instance.PlayEffectRenewal(EDAssetBundle.InGameCommonEffect,
            DEffectSymbolsInGameCommon.TrailEffect, startPosition, true, null, (int)eDGameSortingLayer.Effect);
        var held = new HeldEffect(trail);
        // The effect may be missing; the flight and the points go ahead without it.
        if (trail != null)
        {
            // As a child at the local origin, the trail follows the flight.
            trail.Transform.SetParent(Transform, keepWorld: false);
            trail.Transform.LocalPosition = Vector3.Zero;
        }
        Transform.TowardMoveCurve(skillButton.Transform, -45, 0.35f, 1.5f, () =>
        {
            held.Return();
            skillButton.IncreaseSkillGauge(skillPoint);
            gameManager.ReturnSkillGauge(this);
        });
    }
}
