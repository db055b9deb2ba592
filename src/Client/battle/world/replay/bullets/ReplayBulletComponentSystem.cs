using System.Numerics;
using FleetEngine;
using Orv.EventType;
using PB;

namespace Orv;

public static partial class ReplayBulletComponentSystem
{
    /// <summary>Duration of hit effects, in seconds.</summary>
    private const float HitEffectTime = 3f;

    /// <summary>Duration of a beam's fade-out in milliseconds.</summary>
    private const int FadeTime = 1200;

    public static void Awake(this ReplayBulletComponent self)
    {
        self.Bullet = self.GetParent<Unit>();
        if (self.Bullet is { } bullet)
        {
            Game.BattleScene?.GetComponent<ReplayBulletManagerComponent>()?.AddBullet(bullet);
        }
    }

    /// <summary>Loads the data of the projectile. If it no longer exists, the projectile is invisible.</summary>
    public static void InitData(this ReplayBulletComponent self, FightBullet fightBullet)
    {
        self.FightBullet = fightBullet;
        self.LoadData(fightBullet);
        self.Bullet?.Attacker = ReplayUnits.FindUnit(fightBullet.@base?.ownerId ?? 0);
        self.Bullet?.TargetUnit = ReplayUnits.FindUnit(fightBullet.targetId);
    }

    public static bool IsLaserType(this ReplayBulletComponent self) => self.SkillType.IsLaserType();

    public static void SyncMouth(this ReplayBulletComponent self, Vector3 position) =>
        (self.MouthPos, self.HasMouthPos) = (position, true);

    /// <summary>Positions a beam according to its mouth. Called once per logic step.</summary>
    public static void SyncLaserPosRot(this ReplayBulletComponent self)
    {
        if (!self.HasMouthPos || self.Bullet is not { } bullet)
        {
            return;
        }

        switch (self.SkillType)
        {
            case ESkillType.SpitFire:
                bullet.Position = self.MouthPos;
                break;
            case ESkillType.MainArtillery when bullet.Attacker is { } attacker:
                bullet.Forward = attacker.Forward;
                bullet.Position = self.MouthPos + attacker.Forward * (self.BulletData?.maxDistance ?? 0) / 2;
                break;
            case ESkillType.Laser when bullet.TargetUnit is { } target:
                var offset = target.position - self.MouthPos;
                bullet.Forward = Maths.Normalize(offset);
                bullet.Position = self.MouthPos + offset / 2;
                break;
        }
    }

    /// <summary>
    /// Fades a beam out after its lifetime, as in the battle. The replay removes it later. If the replay has ended before
    /// that, removes the beam here, otherwise its sound would go on.
    /// </summary>
    public static void FadeOutAfterLifetime(this ReplayBulletComponent self)
    {
        if (!self.IsLaserType() || self.BulletData is not { lifeTime: > 0 } data)
        {
            return;
        }

        self.Steps++;
        if (self.Steps == TimeAndFrameConverter.MsToFrame(data.lifeTime))
        {
            PlayLaserFadeOut.Instance.bullet = self.Bullet;
            Game.EventSystem.PublishClass(PlayLaserFadeOut.Instance);
        }
        else if (self.Steps > TimeAndFrameConverter.MsToFrame(data.lifeTime + FadeTime))
        {
            Game.BattleScene?.GetComponent<ReplayBulletManagerComponent>()?.RemoveBullet(self.Bullet?.Id ?? 0);
        }
    }

    /// <summary>Shows the effect of a hit.</summary>
    /// <param name="result">Null if the projectile ended without a hit. Only torpedoes show an effect then.</param>
    public static void HitTarget(this ReplayBulletComponent self, HitTargetResult? result)
    {
        var showsEffect = self.SkillType is ESkillType.Torpedo or ESkillType.EmptyTorpedo
            || (result is not null && self.SkillType is ESkillType.Bullet or ESkillType.Missile);
        if (showsEffect && self is { Bullet: { } bullet, BulletData: { } data })
        {
            Game.EventSystem.Publish(new PlayEffectInPos
            {
                effectName = data.hitEffectName,
                audioName = data.hitAudio,
                disappearTime = HitEffectTime,
                pos = bullet.position,
                scale = data.hitEffectScale / 10000f,
                side = bullet,
            });
        }
    }

    public static void Clear(this ReplayBulletComponent self)
    {
        self.ClearHitTarget();
        self.EmitterData = null;
    }

    private static void LoadData(this ReplayBulletComponent self, FightBullet fightBullet)
    {
        var emitterId = fightBullet.isRelay ? fightBullet.emitterId : FindEmitterId(fightBullet.@base?.defineId ?? 0);
        if (emitterId < 1 || XPlayUtility.GetEmitterData(emitterId) is not { } emitter)
        {
            return;
        }

        (self.EmitterData, self.SkillType) = (emitter, emitter.skillType);
        self.MouthData = emitter.mouths.ElementAtOrDefault(fightBullet.mouthIndex);
        if (self.MouthData is not { } mouth)
        {
            return;
        }

        self.BulletData = mouth.bullets.ElementAtOrDefault(fightBullet.bulletIndex);
        self.HaloRange = self.BulletData?.haloRange ?? 0;
        if (self.BulletData is null)
        {
            Log.Error($"exception, entityId: {fightBullet.@base?.entityId}, index:{fightBullet.bulletIndex}, "
                + $"defineId:{fightBullet.@base?.defineId}, emitterId:{emitterId}, isRelay:{fightBullet.isRelay} no such bullet");
        }
    }

    /// <summary>
    /// Uses the first attack of each track. If there are several tracks, the last one with an attack counts.
    /// </summary>
    private static int FindEmitterId(int skillId)
    {
        if (!ReplayComponentSystem.HasSkillData(skillId) || XPlayUtility.FindSkillData(skillId) is not { } timeline)
        {
            return 0;
        }

        var emitterId = timeline.GroupDatas.SelectMany(static group => group.TrackDatas)
            .Select(static track => track.ActionDatas.OfType<XPlayAttackEventData>().FirstOrDefault())
            .LastOrDefault(static attack => attack is not null)?.emitterId ?? 0;
        XPlayUtility.RecycleSkillData(timeline);
        return (int)emitterId;
    }
}
