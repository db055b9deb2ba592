/*
 * Animates the width of laser beams and the size of flames and hit effects as a shot starts and
 * ends. FadeIn stores the authored line widths, sets the lines to zero and tweens SetScale up to
 * the wanted width. FadeOut tweens from the current size to zero and starts HideHitEffect, which
 * goes on by itself after a delay. SetScale needs the stored widths to treat the lines one by one,
 * so FadeIn has to come first. Tweens and waits outlast the call that starts them, hence the
 * checks for disposed components and vanished objects.
 */
using System.Numerics;
using FleetClient;
using FleetEngine;
using PB;

namespace Orv;

// How beams appear and go.
public static partial class EffectCompomentSystem
{
    /// <summary>Seconds.</summary>
    private const float FadeTime = 1;

    // Milliseconds of the battle's own time.
    private const int BeginTime = 800;
    private const int HideTime = 500;

    /// <summary>Lets the beam shrink away.</summary>
    public static void FadeOut(this EffectComponent self)
    {
        // Acts only if the parent is a bullet; otherwise not even the flag is set.
        if (self.GetParent<Unit>() is not { EntityType: EntityType.Orv_Bullet } unit)
        {
            return;
        }

        self.IsStartFadeOut = true;
        if (self.m_laserMC is { } laser)
        {
            // SetScale gives all lines the same start width, so the last one can stand for them
            // all.
            if (laser.m_lineRenderers is [.., var last])
            {
                Tweens.FromTo(last.StartWidth, 0, FadeTime, self.SetScale);
            }
        }
        else if (unit.GetComponent<BulletComponent>()?.SkillType == ESkillType.SpitFire && self.GameObject is { } flame)
        {
            Tweens.FromTo(flame.Transform.LocalScale.X, 0, FadeTime, self.SetScale);
        }

        if (self.laserEndObj is { } end)
        {
            Tweens.FromTo(end.Transform.LocalScale.X, 0, FadeTime, self.SetEndHitScale);
        }

        self.HideHitEffect().Coroutine();
    }

    public static async OrvTask HideFollowEffect(this EffectComponent self)
    {
        await Wait(HideTime);
        self.HideFollowers();
    }

    /// <summary>Gives the beam a width, and the effect at its muzzle the size that goes with it.</summary>
    public static void SetScale(this EffectComponent self, float scaleFactor)
    {
        // A tween can still call this after the component is disposed.
        if (self.IsDisposed)
        {
            return;
        }

        // Without a stored width for each line, the whole object is scaled instead, as for flames.
        if (self.m_laserMC is { m_lineRenderers: { Count: > 0 } lines } laser && self.beginLineWidths.Length >= lines.Count)
        {
            for (var i = 0; i < lines.Count; i++)
            {
                lines[i].StartWidth = scaleFactor;
                // Keeps the authored taper: with authored widths of 2 and 1, a start width of 1 is
                // a share of 0.5 and gives an end width of 0.5.
                lines[i].EndWidth = GetShare(scaleFactor, self.beginLineWidths[i].X) * self.beginLineWidths[i].Y;
            }

            if (laser.m_beginPointEffectTran is { } begin)
            {
                begin.LocalScale = self.beginPointScale * GetShare(scaleFactor, self.beginLineWidths[0].X);
                begin.Owner.Active = true;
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

    /// <summary>A line that was authored without a width has no share in anything.</summary>
    private static float GetShare(float width, float authored) => authored == 0 ? 0 : width / authored;

    /// <summary>
    /// The authored widths are cached on the laser before the loop sets the lines to 0. A reused
    /// laser takes them from there, as its lines no longer hold them.
    /// </summary>
    private static void FadeIn(this EffectComponent self, LaserMC laser, BulletData data)
    {
        laser.m_beginPointEffectTran?.Owner.Active = false;
        self.beginPointScale = laser.loopScale;

        // From the pool a beam comes as thin as it went.
        self.beginLineWidths = laser.beginLineWidths ??=
            [.. laser.m_lineRenderers.Select(static line => new Vector2(line.StartWidth, line.EndWidth))];
        foreach (var line in laser.m_lineRenderers)
        {
            (line.UsesWorldSpace, line.PointCount, line.StartWidth, line.EndWidth) = (false, 2, 0, 0);
        }

        // The tween runs in absolute width: an effectScale equal to TenThousandths ends at the
        // last line's authored start width. Without lines there is no tween.
        if (self.beginLineWidths is [.., var last])
        {
            Tweens.FromTo(0, data.effectScale / TenThousandths * last.X, FadeTime, self.SetScale);
        }
    }

    /// <summary>
    /// Doesn't wait for the tween: the flag is set after 800 ms, while the fade takes 1 s.
    /// </summary>
    private static async OrvTask FadeInEnd(this EffectComponent self)
    {
        await Wait(BeginTime);
        self.IsBeginAnimEnd = true;
    }

    private static async OrvTask InitEndHitEffect(this EffectComponent self, BulletData data)
    {
        if (!string.IsNullOrEmpty(data.hitEffectName))
        {
            self.laserEndObj = await self.LoadHidden(data.hitEffectName, data.hitEffectScale / TenThousandths);
        }
    }

    /// <summary>
    /// Tests the objects after the wait, because they can vanish during it.
    /// </summary>
    private static async OrvTask HideHitEffect(this EffectComponent self)
    {
        await Wait(HideTime);
        if (EngineObject.Exists(self.laserEndObj) && self.bulletData is { } data)
        {
            self.laserEndObj.Active = false;
            self.laserEndObj.Transform.LocalScale = new Vector3(data.hitEffectScale / TenThousandths);
        }

        if (!self.IsDisposed)
        {
            self.m_laserMC?.m_beginPointEffectTran?.Owner.Active = false;
        }

        self.HideFollowers();
    }

    private static void HideFollowers(this EffectComponent self)
    {
        foreach (var effect in self.followEffectObjs)
        {
            if (EngineObject.Exists(effect))
            {
                effect.Active = false;
            }
        }
    }

    /// <summary>
    /// Without a timer component this returns at once, so the caller's next step runs undelayed.
    /// </summary>
    private static async OrvTask Wait(int milliseconds)
    {
        if (StateFrameTimerComponent.Instance is { } timers)
        {
            await timers.WaitAsync(milliseconds);
        }
    }
}
