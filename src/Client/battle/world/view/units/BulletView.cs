/*
 * Builds the visible side of a bullet in four steps: look up its effect data, load or create the
 * main object, add the optional trail and sound, and hand everything to AttachView. The loads are
 * awaited one after another, so the unit gets its view only once the last has finished. If the
 * effect data or the main object is missing, the method ends early and attaches nothing.
 */
using System.Numerics;
using FleetEngine;

namespace Orv;

/// <summary>
/// Creates the scene object of a bullet with trail and flight sound. Skips both if there are too many objects.
/// </summary>
internal static class BulletView
{
    /// <summary>
    /// Scales in the data are in ten-thousandths: 15000 / 10000f gives a factor of 1.5. The float
    /// divisor also prevents integer division, which would drop the fraction.
    /// </summary>
    private const float ScaleDivisor = 10000f;

    public static async OrvTask Create(Unit unit, ResLoaderComponent loader, bool isActive)
    {
        if (ShotEffectData.FromUnit(unit) is not { Data: { } data, Skill: var skill })
        {
            return;
        }

        var isBeam = skill is ESkillType.Laser or ESkillType.MainArtillery or ESkillType.SweepLaser;
        // A bullet without an effect name still gets an empty object, because the trail needs a
        // parent and AttachView needs a view.
        var view = string.IsNullOrEmpty(data.effectName)
            ? new SceneObject($"bullet_{unit.Id}")
            : await loader.LoadGameObjectAsync(
                loader.GetEffectName(data.effectName, unit), EAssetPathType.BulletEffect, unit.CancellationToken,
                isWait: skill != ESkillType.Laser);
        if (view is null)
        {
            return;
        }

        // Keep it hidden until the trail is loaded, as it is still at the centre of the battlefield.
        view.Active = false;
        if (!isBeam && !string.IsNullOrEmpty(data.effectName))
        {
            // Only a force field also grows with its halo range: effectScale 20000 and haloRange 3
            // give 2 * 3 = 6, while other skills stay at 2. Beams and empty objects keep the scale
            // they have.
            var scale = data.effectScale / ScaleDivisor * (skill == ESkillType.ForceField ? data.haloRange : 1);
            view.Transform.LocalScale = new Vector3(scale);
        }

        var (trail, sound) = ((SceneObject?)null, (AudioSource?)null);
        if (!loader.IsMaxCount())
        {
            trail = await LoadTrail(unit, data, view, loader);
            if (!string.IsNullOrEmpty(data.bulletAudio)
                && Game.BattleScene?.GetComponent<AudioComponent>() is { } audioComponent)
            {
                sound = await audioComponent.PlaySoundAsync(data.bulletAudio, unit.position, isBeam, unit, isLimit: false);
            }
        }

        AfterUnitCreate_CreateUnitView.AttachView(unit, view, trail, sound, isActive);
    }

    /// <summary>Loads the trail. It stays hidden until the bullet ignites.</summary>
    private static async OrvTask<SceneObject?> LoadTrail(
        Unit unit, BulletData data, SceneObject view, ResLoaderComponent loader)
    {
        if (string.IsNullOrEmpty(data.trailEffect))
        {
            return null;
        }

        var trail = await loader.LoadGameObjectAsync(
            loader.GetEffectName(data.trailEffect, unit), EAssetPathType.BulletEffect, unit.CancellationToken, isWait: true);
        if (trail is not null)
        {
            trail.Transform.SetParentAndReset(view.Transform);
            trail.Transform.LocalScale = new Vector3(data.trailEffectScale / ScaleDivisor);
            // Visible at once only if both ends of the ignition range are 0. With a range such as
            // 0 to 5 it starts hidden.
            trail.Active = data.ignitionTimeRange is { x: 0, y: 0 };
        }

        return trail;
    }
}
