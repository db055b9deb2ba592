/*
 * Runs the firing sequence of a mouth as nested asynchronous loops: Fire runs the rounds,
 * RoundEmitBullet runs the groups of a round, and EmitBullet fires one group. All waiting goes
 * through Pause, whose result tells the caller whether to go on. The mouth or its emitter can end
 * during a wait or a shot, so the loops test IsStopped before each round and group.
 */
using FleetClient;
using Orv.EventType;

namespace Orv;

// Timing of a mouth: rounds, which consist of groups of bullets.
public static partial class EmitterMouthComponentSystem
{
    /// <summary>Duration of the muzzle effect, in seconds.</summary>
    private const float MouthEffectTime = 5;

    private static async OrvTask Fire(this EmitterMouthComponent self, EmitterMouthData data)
    {
        // With a delay of 0 this doesn't wait, but still checks that the mouth may fire.
        if (!await self.Pause(data.bulletEmitDelay))
        {
            return;
        }

        if (self.IsLaserType())
        {
            // The effect of a SpitFire beam lasts as long as its first bullet: a lifeTime of 2500
            // ms gives 2.5 s.
            self.PlayMouthEffect(self.SkillType == ESkillType.SpitFire && data.bullets is [var first, ..]
                ? first.lifeTime / 1000f
                : MouthEffectTime);
        }

        // A single round has no pause after it. MainArtillery keeps its warning line until the
        // round is over, while several rounds hide it before the first.
        if (data.emitBulletRound == 1)
        {
            await self.RoundEmitBullet(data);
            // The round may have ended the mouth, and HideWarningLine needs its parent unit.
            if (self.SkillType == ESkillType.MainArtillery && !self.IsDisposed)
            {
                self.HideWarningLine();
            }

            return;
        }

        self.HideWarningLine();
        for (var round = 0; round < data.emitBulletRound && !self.IsStopped(); round++)
        {
            var pauseTime = data.mouthEmitRoundType == EMouthEmitRoundType.Random
                ? MathHelper.RandomRange(data.roundRandomRangeTime.x, data.roundRandomRangeTime.y)
                : data.roundIntervalTime;
            await self.RoundEmitBullet(data);
            // This pause also follows the last round, so the task ends only after it.
            if (!await self.Pause(pauseTime))
            {
                return;
            }
        }
    }

    private static async OrvTask RoundEmitBullet(this EmitterMouthComponent self, EmitterMouthData data)
    {
        if (data.bulletConnectTime >= 1 && !await self.Pause(data.bulletConnectTime))
        {
            return;
        }

        // Drawn once per round, so all groups of the round share the same aiming error.
        self.correctOffset = MathHelper.RandomNormal(-4, 4, 40, 1);
        // Counts groups, not single bullets: bulletCount 3 with 2 entries in data.bullets gives up
        // to 6 bullets.
        for (var group = 0; group < data.bulletCount && !self.IsStopped(); group++)
        {
            self.EmitBullet(data);
            // Other types don't wait, so their groups leave directly one after another. The pause
            // also follows the last group: with a Pulse interval of 100 and a round interval of
            // 500, about 600 ms pass before the next round begins.
            var pauseTime = data.mouthEmitBulletType switch
            {
                EMouthEmitBulletType.Pulse => data.interval,
                EMouthEmitBulletType.Random => MathHelper.RandomRange(data.randomRange.x, data.randomRange.y),
                _ => 0,
            };
            if (pauseTime >= 1 && !await self.Pause(pauseTime))
            {
                return;
            }
        }
    }

    /// <summary>Waits between two bullets or rounds.</summary>
    /// <returns>False if the mouth must stop firing.</returns>
    private static async OrvTask<bool> Pause(this EmitterMouthComponent self, int milliseconds)
    {
        if (!self.IsStopped() && milliseconds > 0 && StateFrameTimerComponent.Instance is { } timers)
        {
            // Destroying the mouth cancels this token.
            await timers.WaitAsync(milliseconds, self.CancellationToken);
        }

        // Checked again, because the mouth or its emitter may have ended during the wait.
        return !self.IsStopped();
    }

    /// <summary>
    /// True if the mouth or its emitter has ended. A mouth's first shot may end it before the emitter has stored the mouth.
    /// </summary>
    private static bool IsStopped(this EmitterMouthComponent self) =>
        self.IsDisposed || self.CancellationToken.IsCancel() || self.GetEmitter() is not { HasEnded: false };

    /// <summary>
    /// The mouth is both the owner and the target to follow, so the effect moves with it. The scale
    /// is stored in ten-thousandths: 15000 means 1.5.
    /// </summary>
    private static void PlayMouthEffect(this EmitterMouthComponent self, float seconds)
    {
        if (self.GetParent<Unit>() is { } mouth && self.MouthData is { } data)
        {
            Game.EventSystem.Publish(new PlayEffectInPos
            {
                effectName = data.effectName,
                audioName = data.bornAudio,
                disappearTime = seconds,
                pos = mouth.position,
                scale = data.effectScale / 10000f,
                followTarget = mouth,
                owner = mouth,
            });
        }
    }

    /// <summary>Hides the warning line of a heavy shot when it is fired.</summary>
    private static void HideWarningLine(this EmitterMouthComponent self)
    {
        // The line is looked up by the ship's id, so nothing is hidden if the mouth has no
        // attacker.
        if (BattleUtil.IsDeviceNeedPrewarnning(self.CreateEmitter.deviceId) && !MonoBridge.Instance.IsSkillEditorMode
            && self.GetParent<Unit>()?.Attacker is { } attacker)
        {
            SPManager.Instance.ShowOrHideSTHLine((int)attacker.Id, false);
        }
    }
}
