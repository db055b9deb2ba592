/*
 * Opens panels and plays sounds in a lobby, then looks at the audio sources under the AudioManager
 * object to learn what is heard. Music is told from sounds by its looping source. xUnit creates
 * the class anew for each test, so each one starts with its own LobbyRig and disposes it at the
 * end.
 */
using FleetEngine;

namespace FleetClient.Tests.Lobby;

/// <summary>Music and sounds of the lobby.</summary>
public sealed class SoundTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    [Fact]
    public void PanelsPlayTheirOwnMusicAlsoAfterABattle()
    {
        lobby.WaitUntil(static () => IsPlaying("Home_0001_Aud_Bgm"));
        // The range excludes 0 dB as well as anything below -59, so the group must be neither at
        // full volume nor practically silent.
        Assert.InRange(AudioManager.Instance.GetAudioMixerGroup(AudioMixerTypeEnum.Sound)!.Decibels, -59f, -0.1f);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        lobby.WaitUntil(static () => IsPlaying("Map_0001_Aud_Bgm"));

        AudioManager.Instance.PlayAudio(10001); // like the client while it loads a battle
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Battle, ["Assets/Res/Scene/Dock_001_Sce.scene"]);
        lobby.WaitUntil(static () => IsPlaying("Battle_0001_Aud_Bgm"));
        // Music alone doesn't show that loading is over, so the scene is awaited too before the
        // map replaces the battle.
        lobby.WaitUntil(CSharpCallLuaPort.Instance.IsCurScenePrepaired);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        lobby.WaitUntil(static () => IsPlaying("Map_0001_Aud_Bgm"));

        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Activity, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Activity));
        LobbyRig.Find<Transform>(PanelIdEnum.Activity, "Reel").Owner.GetComponentInChildren<ButtonCus>()!.Click();
        lobby.WaitUntil(static () => UIManagerCS.Instance.IsOpen(PanelIdEnum.VideoPanel));
        Assert.False(IsPlaying("Map_0001_Aud_Bgm"));
        VideoCtrl.CloseVideo();
        lobby.WaitUntil(static () => IsPlaying("Map_0001_Aud_Bgm"));

        // Fading music is no longer looped.
        static bool IsPlaying(string music) => SceneObject.Find(nameof(AudioManager))!.GetComponentsInChildren<AudioSource>()
            .Any(source => source is { Loop: true, IsPlaying: true } && source.Clip?.Name == music);
    }

    /// <summary>Rewards often arrive together, or with the result of a battle.</summary>
    [Fact]
    public void OnlyTheMostImportantOfSeveralResultsIsHeard()
    {
        // "Victory" is neither first nor last here, so playing just the first or the latest
        // request would fail.
        LobbyRig.Run("""
            local Sounds = require("Core/Sounds")
            for _, name in ipairs { "Reward", "Victory", "Reward", "Upgrade" } do Sounds.play(Sounds[name]) end
            """);
        lobby.WaitUntil(static () => GetPlayingSounds().Any());
        // The whole list is compared, so a second sound playing beside the victory fails too.
        Assert.Equal(["UI_Victory_001_Aud_2DS"], GetPlayingSounds());

        static IEnumerable<string> GetPlayingSounds() =>
            SceneObject.Find(nameof(AudioManager))!.GetComponentsInChildren<AudioSource>()
            .Where(static source => source is { Loop: false, IsPlaying: true }).Select(static source => source.Clip!.Name);
    }
}
