/*
 * Polls live state instead of listening for changes. OnCreated builds a fixed set of rows and the
 * scene bar, and FrameUpdate then refills them in every frame from the audio sources below the
 * scene root and from GameSceneManager. The load button only starts a load; its progress shows up
 * through the same polling.
 */
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Lists the active audio sources with their volumes. Also loads a scene and shows its progress.</summary>
internal sealed class AudioSourcesPanel : Component, IFrameUpdate
{
    private const string Scene = "Assets/Res/Scene/Home_001_Sce" + AssetExtensions.Scene;
    private const int RowCount = 5;

    private readonly List<(Label Name, PanelShape Volume)> rows = [];
    /// <summary>
    /// Kept between frames only to reuse its memory; FrameUpdate refills it each time.
    /// </summary>
    private readonly List<AudioSource> sources = [];
    private Label sourcesTitle = null!;
    private Label sceneText = null!;
    private PanelShape sceneBar = null!;

    public void FrameUpdate()
    {
        sources.Clear();
        Transform.Root.Owner.GetComponentsInChildren(sources);
        // Sources without a clip have no name to show. Removing them here is what allows Clip!
        // below.
        sources.RemoveAll(static source => source.Clip is null);
        // The count appears only when some sources don't fit: with 7 sources the title ends in "5
        // / 7", and the last two are not listed.
        sourcesTitle.Text = sources.Count > RowCount ? $"Sources 声源  {RowCount} / {sources.Count}" : "Sources 声源";
        for (var i = 0; i < rows.Count; i++)
        {
            var (nameLabel, volumeBar) = rows[i];
            // The label's parent is the row that also holds the bar, so this hides both when there
            // are fewer sources than rows.
            nameLabel.Transform.Parent!.Owner.Active = i < sources.Count;
            if (i < sources.Count)
            {
                nameLabel.Text = sources[i].Clip!.Name;
                nameLabel.Color = sources[i].IsPlaying ? UiTheme.Text : UiTheme.SecondaryText;
                UiKit.SetProgress(volumeBar, sources[i].IsPlaying ? sources[i].Volume : 0f);
            }
        }

        var scenes = GameSceneManager.Instance;
        // Without a request there is no load to ask about, so the bar stays at 0.
        var progress = scenes.m_sceneAssetRequest is null ? 0f : scenes.GetProgress();
        UiKit.SetProgress(sceneBar, progress);
        sceneText.Text = $"{scenes.GetCurrSceneName()}  {progress:P0}";
    }

    protected override void OnCreated()
    {
        var column = UiKit.Column(this, spacing: 14f);
        column.UiRect.Fill(30f, 30f, 30f, 30f);
        UiKit.Text(column, "Scene 场景", UiTheme.TitleSize);
        // Additive, so that the loaded scene joins the gallery instead of replacing it.
        UiKit.Button(column, "Load 加载", () => GameSceneManager.Instance.LoadSceneAsync(Scene, isAdditive: true));
        sceneText = UiKit.Text(column, "-", UiTheme.SmallSize);
        sceneBar = UiKit.Progress(column, 0f);

        sourcesTitle = UiKit.Text(column, "", UiTheme.TitleSize);
        for (var i = 0; i < RowCount; i++)
        {
            var row = UiKit.Column(column, spacing: 4f);
            rows.Add((UiKit.Text(row, "", UiTheme.SmallSize), UiKit.Progress(row, 0f)));
            rows[i].Name.Wraps = false;
        }
    }
}
