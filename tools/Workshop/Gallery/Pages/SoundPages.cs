/*
 * Lists the audio clips of a folder as a grid of buttons, one page for each of three folders. A
 * click stops the clip started last on that page and plays the new one.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>All sounds, to be clicked on.</summary>
internal static class SoundPages
{
    [Entry("Sounds", "Interface and music")]
    public static SceneObject Interface() => Build("Sounds");

    [Entry("Sounds", "Skills")]
    public static SceneObject Skills() => Build("SFX");

    [Entry("Sounds", "Monsters")]
    public static SceneObject Monsters() => Build("MonsterSounds");

    private static UIObject Build(string folder)
    {
        // Captured by the buttons of one page, which therefore share it. It is null until the
        // first click.
        AudioSource? playing = null;
        return Samples.Page(
            Widgets.Grid(Place.Inset(32, 32, 32, 0), out _, 352, 92, 24, [.. Assets.GetAll<AudioClip>(folder).Select(BuildButton)]));

        UIObject BuildButton(AudioClip clip) => Widgets.Button(
            Caption.Plain(clip.Name), Place.At(0, 0, 352, 92), () => Play(clip), ButtonStyle.Calm, size: 30);

        void Play(AudioClip clip)
        {
            playing?.Stop();
            playing = AudioManager.Instance.Play(clip);
        }
    }
}
