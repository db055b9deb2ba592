using System.Numerics;
using FleetEngine;

namespace Orv;

/// <summary>Plays the sounds of a battle: each once a frame, however many ask for it.</summary>
public static class AudioComponentSystem
{
    private const string MixerPath = "Audio/MainAM";
    private const string SourcePath = "Audio/AudioSource3D";
    private const float MaxDistance = 1000f;

    public static void Awake(this AudioComponent self)
    {
        var parent = MonoBridge.Instance.IsSkillEditorMode ? GlobalComponent.Instance?.Global : null;
        self.AudioRoot = new SceneObject("AudioRoot", parent).Transform;
        self.AudioMixerGroup = CarriedAssets.Load<AudioMixer>(MixerPath)?.FindGroups("Master")
            .LastOrDefault(static group => group.Name == "Sound");
        self.soundPrefab = CarriedAssets.Load<SceneObject>(SourcePath);
    }

    public static void LateUpdate(this AudioComponent self) => self.CurFrameAudios.Clear();

    public static void Destroy(this AudioComponent self)
    {
        self.AudioPlayers.Clear();
        self.ActiveAudioSources.Clear();
        EngineObject.Destroy(self.AudioRoot?.Owner);
        (self.AudioRoot, self.soundPrefab, self.Camera) = (null, null, null);
    }

    /// <summary>
    /// Plays a sound at a place. None when it was asked for in this frame already, when it is left out, and when there is
    /// no such sound.
    /// </summary>
    /// <param name="followUnit">Unused: a sound stays where it began.</param>
    /// <param name="isLimit">Whether it may be left out when there are many, or when it is far away.</param>
    public static async OrvTask<AudioSource?> PlaySoundAsync(
        this AudioComponent self, string audioName, Vector3 pos, bool isLoop, Unit? followUnit, bool isLimit)
    {
        if (!self.CurFrameAudios.Add(audioName) || (isLimit && self.IsLeftOut(pos)))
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
    /// An idle source, or a new one. None when the application carries no template, or when the scene has ended already and
    /// a sound that was still being loaded comes too late.
    /// </summary>
    public static AudioSource? GetAudioPlayer(this AudioComponent self)
    {
        if (self.AudioPlayers.TryDequeue(out var idle))
        {
            return idle;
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
        // All sounds end with their battle, which those that wait for one may hear later.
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

    /// <summary>Holds all sounds, or lets them go on.</summary>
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

    private static bool IsLeftOut(this AudioComponent self, Vector3 pos) =>
        self.ActiveAudioSources.Count > AudioComponent.MaxLimitAudioCount
        || (EngineObject.Exists(self.Camera)
            && Vector3.Distance(pos, self.Camera.Position) > AudioComponent.MaxCameraDis);
}
