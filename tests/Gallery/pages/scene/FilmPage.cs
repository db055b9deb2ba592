/*
 * Plays Begin.mp4 through a MediaPlayerHelper on the same object as the picture and the
 * VideoPlayer, while the buttons act on that VideoPlayer directly.
 */
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Plays the intro film, with controls for pause, seek and loop.</summary>
internal sealed class FilmPage : ClientPage
{
    public override string Title => "Film";

    public override int Order => 46;

    protected override void CreateContent(Transform root, Canvas canvas)
    {
        var picture = new SceneObject("Picture", canvas.Transform).AddComponent<RawImageCus>();
        picture.UiRect.Fill();
        picture.Enabled = false;
        var player = picture.Owner.AddComponent<VideoPlayer>();
        var mediaPlayer = picture.Owner.AddComponent<MediaPlayerHelper>();
        mediaPlayer.Play("Begin.mp4");

        var row = UiKit.Row(canvas);
        row.UiRect.SetAnchors(new(0.3f, 0.02f), new(0.7f, 0.09f));
        // Each click seeks relative to the time at that moment, so from 12 s one click leads to 7
        // s.
        UiKit.Button(row, "-5 s", () => player.Time -= 5f);
        UiKit.Button(row, "Play", player.Play);
        UiKit.Button(row, "Pause", player.Pause);
        UiKit.Button(row, "+5 s", () => player.Time += 5f);
    }
}
