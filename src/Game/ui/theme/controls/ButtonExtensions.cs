using MonsterFive.Engine;

namespace MonsterFive;

public static class ButtonExtensions
{
    extension(Button button)
    {
        /// <summary>What a button made by <see cref="Widgets"/> shows.</summary>
        public ButtonFace Face => button.Object.Get<ButtonFace>()!;
    }
}
