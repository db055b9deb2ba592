using System.Numerics;
using FleetEngine;

namespace Orv;

/// <summary>Plays the sounds of a battle. Each sound starts at most once per frame.</summary>
public static class AudioComponentSystem
{
    private const string MixerPath = "Audio/MainAM";
    private const string SourcePath = "Audio/AudioSource3D";
    private const float MaxDistance = 1000f;

    public static void Awake(this AudioComponent self)
    {
        var parent = MonoBridge.Instance.IsSkillEditorMode ? GlobalComponent.Instance?.Global : null;
        self.AudioRoot = new SceneObject("AudioRoot", parent).Transform;
        self.AudioMixerGroup = ApplicationAssets.Load<AudioMixer>(MixerPath)?.FindGroups("Master")
            .LastOrDefault(static group => group.Name == "Sound");
        self.soundPrefab = ApplicationAssets.Load<SceneObject>(SourcePath);
    }

    public static void LateUpdate(this AudioComponent self) => self.CurFrameAudios.Clear();

    public static void Destroy(this AudioComponent self)
    {
        self.AudioPlayers.Clear();
        self.ActiveAudioSources.Clear();
        EngineObject.Destroy(self.AudioRoot?.Owner);
        (self.AudioRoot, self.soundPrefab) = (null, null);
    }

    /// <summary>
    /// Plays a sound at a position. Null if it was already requested in this frame, was skipped or doesn't exist.
    /// </summary>
    /// <param name="followUnit">Unused: sounds don't move.</param>
    /// <param name="isLimit">True if the sound may be skipped when there are too many or when it is far away.</param>
    public static async OrvTask<AudioSource?> PlaySoundAsync(
        this AudioComponent self, string audioName, Vector3 pos, bool isLoop, Unit? followUnit, bool isLimit)
    {
        if (!self.CurFrameAudios.Add(audioName) || (isLimit && self.IsSkipped(pos)))
        {
            return null;
        }

        var loader = self.GetParent<Entity>()?.GetComponent<ResLoaderComponent>();
        var clip = loader is null ? null
            : await loader.LoadAudioClipAsync(audioName, EAssetPathType.BattleAudioClip, isWait: true);
        if (clip is null || self.IsDisposed || self.GetAudioPlayer() is not { } source)
        {
            return null;
        }

        self.ActiveAudioSources.Add(source);
        source.Transform.Position = pos;
        (source.Loop, source.Clip) = (isLoop, clip);
        source.Owner.Active = true;
        source.Play();
        return source;
    }

    /// <summary>
    /// Gets an idle or new audio source. Null if there is no template, or if the scene ended while the sound was loading.
    /// </summary>
    public static AudioSource? GetAudioPlayer(this AudioComponent self)
    {
        if (self.AudioPlayers.TryDequeue(out var idleSource))
        {
            return idleSource;
        }

        if (self.soundPrefab is not { } template || !EngineObject.Exists(self.AudioRoot)
            || SceneObject.Instantiate(template, self.AudioRoot).GetComponent<AudioSource>() is not { } source)
        {
            return null;
        }

        (source.Group, source.SpatialBlend, source.MaxDistance) = (self.AudioMixerGroup, 1f, MaxDistance);
        return source;
    }

    public static void RecycleAudioPlayer(this AudioComponent self, AudioSource? source)
    {
        // The source may have been destroyed together with its battle.
        if (!EngineObject.Exists(source))
        {
            return;
        }

        source.Stop();
        self.ActiveAudioSources.Remove(source);
        source.Clip = null;
        source.Owner.Active = false;
        self.AudioPlayers.Enqueue(source);
    }

    /// <summary>Pauses or resumes all sounds.</summary>
    public static void SetAudioSourcesStatus(this AudioComponent self, bool isPause)
    {
        foreach (var source in self.ActiveAudioSources)
        {
            if (isPause)
            {
                source.Pause();
            }
            else
            {
                source.Resume();
            }
        }
    }

    private static bool IsSkipped(this AudioComponent self, Vector3 pos) =>
        self.ActiveAudioSources.Count > AudioComponent.MaxLimitAudioCount
        || (AudioListener.Current is { } listener
            && Vector3.Distance(pos, listener.Transform.Position) > AudioComponent.MaxCameraDis);
}
