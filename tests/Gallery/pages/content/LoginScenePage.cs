/*
 * Shows the login background and loops its music.
 */
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Background scene of the login screen, with its music.</summary>
internal sealed class LoginScenePage : GalleryPage
{
    public override string Title => "Login scene";

    public override int Order => 5;

    public override void Open(SceneObject root)
    {
        // Without the scene asset the page stays empty and the music is not started either.
        if (ApplicationAssets.Load<SceneObject>("Login/Login_002_FX_01_Pre_High") is not { } scene)
        {
            return;
        }

        SceneObject.Instantiate(scene, root.Transform);
        var music = root.AddComponent<AudioSource>();
        (music.Clip, music.Loop) = (ApplicationAssets.Load<AudioClip>("Audio/Login_0001_Aud_Bgm"), true);
        music.Play();
    }
}
