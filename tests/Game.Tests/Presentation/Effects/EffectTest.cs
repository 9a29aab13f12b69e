using MonsterFive.Engine;

namespace MonsterFive.Game.Tests.Presentation;

/// <summary>A battle in which a test gives skills and buffs its own effect records, and starts effects by hand.</summary>
public abstract class EffectTest : StagedBattleTest
{
    /// <summary>Like "cast start": what happened to the effects made by <see cref="Probe"/>, in order.</summary>
    protected List<string> Events { get; } = [];

    protected FXController Controller => View.GetFXController(Own);

    protected static AssetReference Plain(string name = "Plain") => Visuals.Define(name, () => new());

    /// <summary>The objects of a template that are showing.</summary>
    protected static List<SceneObject> Showing(AssetReference template) =>
        [.. Scenes.FindAll<PoolReservation>().Select(pooled => pooled.Object).Where(item => item.Name == template.Address)];

    protected BaseFXReference Probe(string name, float duration = 0) =>
        FX.Define(name, () => new ProbeFX(name, Events) { duration = duration });

    protected T UseRecord<T>(string skillName, T record) where T : SkillFXData
    {
        record.Name = GameDataManager.Instance.FindSkillByName(skillName)!.fxName;
        View.SkillFXDataList.Insert(0, record);
        return record;
    }

    /// <summary>Starts an effect for the own monster, among those of its buffs.</summary>
    protected T Play<T>(T effect, bool selfDestroying = false) where T : BaseFX
    {
        Controller.ManualInstantiateBaseFX(
            FX.Define($"Test{Guid.NewGuid():N}", () => effect), EffectorType.BUFF, effectorId: 77, selfDestroying);
        return effect;
    }

    private sealed class ProbeFX(string name, List<string> events) : BaseFX
    {
        protected override void CustomStart() => events.Add(name + " start");

        protected override void CustomStep() => events.Add(name + " step");

        protected override void CustomRestart() => events.Add(name + " restart");

        protected override void CustomPause() => events.Add(name + " pause");

        protected override void CustomResume() => events.Add(name + " resume");

        protected override void CustomStop() => events.Add(name + " stop");
    }
}
