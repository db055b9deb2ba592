using System.Numerics;
using FleetClient;
using FleetEngine;
using PB;

namespace Orv;

// Fade-in and fade-out of beams.
public static partial class EffectCompomentSystem
{
    // Duration of a beam's fade-in, and delay until its attached effects are hidden, in milliseconds of battle time.
    private const int BeginTime = 800;
    private const int HideTime = 500;

    /// <summary>Fades the beam out by reducing its width.</summary>
    public static void FadeOut(this EffectComponent self)
    {
        if (self.GetParent<Unit>() is not { EntityType: EntityType.Orv_Bullet } unit)
        {
            return;
        }

        self.IsStartFadeOut = true;
        if (self.m_laserMC is { } laser)
        {
            if (laser.m_lineRenderers is [.., var lastLine])
            {
                self.lineFade.Begin(lastLine.StartWidth, 0);
            }
        }
        else if ((unit.GetComponent<BulletComponent>()?.SkillType ?? unit.GetComponent<ReplayBulletComponent>()?.SkillType)
            == ESkillType.SpitFire && self.GameObject is { } flame)
        {
            self.lineFade.Begin(flame.Transform.LocalScale.X, 0);
        }

        if (self.laserEndObj is { } endEffect)
        {
            self.endFade.Begin(endEffect.Transform.LocalScale.X, 0);
        }

        self.HideFollowEffect();
    }

    /// <summary>Hides the effects attached to the unit after a short delay.</summary>
    public static void HideFollowEffect(this EffectComponent self) =>
        self.HideFrame = TimeAndFrameConverter.CalEndFrame(HideTime);

    /// <summary>Sets the width of the beam and scales the muzzle effect accordingly.</summary>
    public static void SetScale(this EffectComponent self, float scaleFactor)
    {
        if (self.m_laserMC is { m_lineRenderers: { Count: > 0 } lines } laser && self.beginLineWidths.Length >= lines.Count)
        {
            for (var i = 0; i < lines.Count; i++)
            {
                lines[i].StartWidth = scaleFactor;
                lines[i].EndWidth = GetFraction(scaleFactor, self.beginLineWidths[i].X) * self.beginLineWidths[i].Y;
            }

            if (laser.m_beginPointEffectTran is { } muzzleEffect)
            {
                muzzleEffect.LocalScale = self.beginPointScale * GetFraction(scaleFactor, self.beginLineWidths[0].X);

                // The effect is hidden during the fade-out and must stay hidden.
                muzzleEffect.Owner.Active |= !self.IsStartFadeOut;
            }
        }
        else if (EngineObject.Exists(self.GameObject))
        {
            self.GameObject.Transform.LocalScale = new Vector3(scaleFactor);
        }
    }

    public static void SetEndHitScale(this EffectComponent self, float scaleFactor)
    {
        if (EngineObject.Exists(self.laserEndObj))
        {
            self.laserEndObj.Transform.LocalScale = new Vector3(scaleFactor);
        }

        foreach (var hit in self.hitEffectObjs)
        {
            hit.Transform.LocalScale = new Vector3(scaleFactor);
        }
    }

    /// <summary>Fraction of the original width; 0 if that is 0.</summary>
    private static float GetFraction(float width, float authored) => authored == 0 ? 0 : width / authored;

    private static void FadeIn(this EffectComponent self, LaserMC laser, BulletData data)
    {
        laser.m_beginPointEffectTran?.Owner.Active = false;
        self.beginPointScale = laser.loopScale;

        // Pooled beams still have the width from their fade-out, so use the stored original widths.
        self.beginLineWidths = laser.beginLineWidths ??=
            [.. laser.m_lineRenderers.Select(static line => new Vector2(line.StartWidth, line.EndWidth))];
        foreach (var line in laser.m_lineRenderers)
        {
            (line.UsesWorldSpace, line.PointCount, line.StartWidth, line.EndWidth) = (false, 2, 0, 0);
        }

        if (self.beginLineWidths is [.., var lastWidths])
        {
            self.lineFade.Begin(0, data.effectScale / ScaleDivisor * lastWidths.X);
        }
    }

    /// <summary>Updates the width of a beam that fades in or out. Called in each rendered frame.</summary>
    private static void Fade(this EffectComponent self)
    {
        if (self.lineFade.Advance(Clock.EffectDelta) is { } width)
        {
            self.SetScale(width);
        }

        if (self.endFade.Advance(Clock.EffectDelta) is { } size)
        {
            self.SetEndHitScale(size);
        }

        if (self.HideFrame > 0 && TimeAndFrameConverter.CalRemainTimeL(self.HideFrame) == 0)
        {
            self.HideFrame = 0;
            self.Hide();
        }
    }

    private static async OrvTask InitEndHitEffect(this EffectComponent self, BulletData data)
    {
        if (!string.IsNullOrEmpty(data.hitEffectName)
            && await self.LoadHiddenEffect(data.hitEffectName, data.hitEffectScale / ScaleDivisor) is { } endEffect)
        {
            self.laserEndObj = endEffect;
        }
    }

    private static void Hide(this EffectComponent self)
    {
        if (EngineObject.Exists(self.laserEndObj) && self.bulletData is { } data)
        {
            self.laserEndObj.Active = false;
            self.laserEndObj.Transform.LocalScale = new Vector3(data.hitEffectScale / ScaleDivisor);
        }

        self.m_laserMC?.m_beginPointEffectTran?.Owner.Active = false;
        foreach (var effect in self.followEffectObjs)
        {
            if (EngineObject.Exists(effect))
            {
                effect.Active = false;
            }
        }
    }
}
