using FleetClient;
using FleetEngine;

namespace Orv;

/// <summary>Hands out a battle's sounds, so many new ones in a frame.</summary>
public static partial class ResLoaderComponentSystem
{
    /// <summary>None, with an error in the log, when there is no such sound.</summary>
    public static AudioClip? LoadAudioClip(this ResLoaderComponent self, string name, EAssetPathType pathType) =>
        self.AudioPools.GetValueOrDefault(name)
        ?? self.Keep(name, VorpackLoader.LoadAsset<AudioClip>(PathDefine.GetAssetPath(pathType, name).Path));

    /// <summary>
    /// The same over some frames; at once when it was loaded before. None when it was cancelled meanwhile.
    /// </summary>
    /// <param name="isPreloadMode">Kept for those who pass it; nothing asks it.</param>
    /// <param name="isWait">Whether the load may be put off when there are many.</param>
    public static async OrvTask<AudioClip?> LoadAudioClipAsync(
        this ResLoaderComponent self, string name, EAssetPathType pathType,
        OrvCancellationToken? cancellationToken = null, bool isPreloadMode = false, bool isWait = false)
    {
        if (self.AudioPools.TryGetValue(name, out var known))
        {
            return known;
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
        var clip = self.Keep(name, await VorpackLoader.LoadAssetAsync<AudioClip>(path, cancellationToken));
        return cancellationToken.IsCancel() ? null : clip;
    }

    /// <summary>
    /// Ends at once for as many loads in a frame as the player's level of quality allows for; the others follow in
    /// groups, one in each logic step.
    /// </summary>
    public static async OrvTask CheckFrameWait(
        this ResLoaderComponent self, string name, OrvCancellationToken? cancellationToken, bool isPreloadMode)
    {
        self.CurFrameLoadIndex++;
        var count = Player.Instance.GetPerFrameLoadCount();
        if (count >= self.WaitFrameLoadCount + self.CurFrameLoadIndex)
        {
            return;
        }

        self.WaitFrameLoadCount++;
        var frames = (self.WaitFrameLoadCount + count - 1) / count;
        await StateFrameTimerComponent.Instance!.WaitFrameAsync(frames, cancellationToken);
        self.WaitFrameLoadCount = Math.Max(0, self.WaitFrameLoadCount - 1);
    }

    private static AudioClip? Keep(this ResLoaderComponent self, string name, AudioClip? clip)
    {
        if (clip is not null)
        {
            self.AudioPools[name] = clip;
        }

        return clip;
    }
}
