/*
 * Runs the start-up steps in order each time the state is entered. A planned disconnect from a
 * battle leads here again, so the calls in OnEnter must bear being repeated within one process.
 * Missing notification consent and an unsupported render target are only logged, and the start-up
 * goes on.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Prepares the display, the built-in assets and the managers that live as long as the process.</summary>
public class INIT_GameManagerState : GameManagerStateBase
{
    private const int FramesPerSecond = 60;

    public override GameStateTag Tag => GameStateTag.INIT;

    public override void OnEnter()
    {
        Display.FrameCap = FramesPerSecond;
        Display.VerticalSync = true;
        Display.MaySleep = false;
        if (!LocalNotifications.HasConsent)
            Log.Error("No consent granted to notifications module");
        GameDataManager.Instance.Initialize();
        BattleEntitySystem.Initilalize();
        BuffDebuffFactory.Initialize();
        SkillFactory.Initialize();
        AudioManager.Instance.OnStart();
        RateUsManager.CreateInstance();
        AttributionForwarder.CreateInstance();
        if (RenderTarget.IsSupported())
            Log.Info("GraphicsFormat R8G8B8A8_UNorm supported");
        else
            Log.Error("GraphicsFormat R8G8B8A8_UNorm not supported");
    }
}
