using FleetClient;
using FleetEngine;

namespace Orv;

/// <summary>Loads sounds, with a limited number of new ones per frame.</summary>
public static partial class ResLoaderComponentSystem
{
    /// <summary>Loads a sound. Null, with a logged error, if there is no such sound.</summary>
    public static AudioClip? LoadAudioClip(this ResLoaderComponent self, string name, EAssetPathType pathType) =>
        self.AudioPools.GetValueOrDefault(name)
        ?? self.AddToPool(name, VorpackLoader.LoadAsset<AudioClip>(PathDefine.GetAssetPath(pathType, name).Path));

    /// <summary>Loads a sound asynchronously, or returns it at once if it was loaded before. Null if cancelled.</summary>
    /// <param name="isPreloadMode">Unused.</param>
    /// <param name="isWait">True to delay the load when there are too many in this frame.</param>
    public static async OrvTask<AudioClip?> LoadAudioClipAsync(
        this ResLoaderComponent self, string name, EAssetPathType pathType,
        OrvCancellationToken? cancellationToken = null, bool isPreloadMode = false, bool isWait = false)
    {
        if (self.AudioPools.TryGetValue(name, out var cached))
        {
            return cached;
        }

        if (isWait)
        {
            await self.CheckFrameWait(name, cancellationToken, isPreloadMode);
        }

        if (cancellationToken.IsCancel())
        {
            return null;
        }

        var path = PathDefine.GetAssetPath(pathType, name).Path;
        var clip = self.AddToPool(name, await VorpackLoader.LoadAssetAsync<AudioClip>(path, cancellationToken));
        return cancellationToken.IsCancel() ? null : clip;
    }

    /// <summary>
    /// Delays a load if this frame has reached its limit, which depends on the quality level. Delayed loads continue in
    /// groups, one per logic step.
    /// </summary>
    public static async OrvTask CheckFrameWait(
        this ResLoaderComponent self, string name, OrvCancellationToken? cancellationToken, bool isPreloadMode)
    {
        self.CurFrameLoadIndex++;
        var maxLoadsPerFrame = Player.Instance.GetPerFrameLoadCount();
        if (maxLoadsPerFrame >= self.WaitFrameLoadCount + self.CurFrameLoadIndex)
        {
            return;
        }

        self.WaitFrameLoadCount++;
        var delayFrames = (self.WaitFrameLoadCount + maxLoadsPerFrame - 1) / maxLoadsPerFrame;
        await StateFrameTimerComponent.Instance!.WaitFrameAsync(delayFrames, cancellationToken);
        self.WaitFrameLoadCount = Math.Max(0, self.WaitFrameLoadCount - 1);
    }

    private static AudioClip? AddToPool(this ResLoaderComponent self, string name, AudioClip? clip)
    {
        if (clip is not null)
        {
            self.AudioPools[name] = clip;
        }

        return clip;
    }
}
