/*
 * Checks that skills and buffs name effect records of the right kind, and that the assets behind
 * those records exist and behave. The constructor loads the records anew for each test, after
 * EffectLibrary.Register. GetReferences turns a record into its references by reflection, Make
 * turns a reference into objects, and Check puts what is wrong with one reference into _faults.
 * The tests collect faults first and call AssertNone afterwards, so one run shows them together.
 */
using MonsterFive.Engine;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive.Game.Tests;

/// <summary>Every <c>fxName</c> has its record, and everything that these records refer to exists.</summary>
public class EffectContentTests : GameTest
{
    private readonly GameContent _content = new();
    private readonly ContentFaults _faults = new();
    private readonly IReadOnlyList<SkillFXData> _skillRecords;
    private readonly IReadOnlyList<BuffFXData> _buffRecords;

    public EffectContentTests()
    {
        EffectLibrary.Register();
        _skillRecords = Finish(Assets.LoadAll<SkillFXData>(SkillFXData.Label).Task)!;
        _buffRecords = Finish(Assets.LoadAll<BuffFXData>(BuffFXData.Label).Task)!;
    }

    [Fact]
    public void SkillsAndBuffsHaveRecordsOfTheirKind()
    {
        var flying = _skillRecords.OfType<ProjectileSkillFXData>().Select(record => record.Name).ToList();
        var buffNames = _buffRecords.Select(record => record.Name);
        // Null marks a row with nothing to look up, so a skill without an effect passes here.
        _faults.Resolve(_content.Skills, skill => NullIfEmpty(skill.fxName), "effect record", _skillRecords.Select(record => record.Name));
        // A flying skill hands over its fxName even when it is empty, so it cannot do without a
        // projectile record.
        _faults.Resolve(_content.Skills, skill => Flies(skill.movementType) ? skill.fxName : null, "projectile record", flying);
        // A buff may use a buff record or a projectile record, but not a skill record that does
        // not fly.
        _faults.Resolve(_content.Buffs, buff => NullIfEmpty(buff.fxName), "effect record", [.. buffNames, .. flying]);
        _faults.AssertNone();
    }

    [Fact]
    public void OnlyTurbosShakeTheCamera()
    {
        _faults.Require(_content.Skills, skill => skill.isTurbo || !Shakes(skill), "only a turbo may shake the camera");
        _faults.AssertNone();
        // Without this, the rule above would also pass if Shakes found no shaking effect at all.
        Assert.Contains(_content.Skills, row => Shakes(row.Value));
    }

    [Fact]
    public void RecordsNameOnlyWhatIsThere()
    {
        foreach (var record in _skillRecords.Concat<DataAsset>(_buffRecords))
        {
            // The field's name decides whether an effect must end by itself: one with "Update" or
            // "Executed" in it, in this spelling, may hold an effect whose duration is 0.
            foreach (var (field, reference) in GetReferences(record))
                Check($"{record.Name}, {field}", reference, mustEndByItself: !field.Contains("Update") && !field.Contains("Executed"));
            // Only the first object counts, which is the origin's own and not one that it shows. A
            // missing template gives an empty list, so it is reported here as well.
            if (record is ProjectileSkillFXData { originPrefabRef.IsSet: true } shot
                && Make(shot.originPrefabRef).FirstOrDefault()?.Get<SelfDisable>() == null)
                _faults.Add(record.Name, "its origin never hides itself");
        }
        _faults.AssertNone();
    }

    [Fact]
    public void KitIsCompleteForEveryAttribute()
    {
        foreach (var attribute in Enum.GetValues<Attribute>())
        {
            foreach (var method in typeof(Visuals).GetMethods().Concat(typeof(FXSounds).GetMethods()))
            {
                // GetMethods also returns instance methods such as ToString, which are skipped. A
                // method without parameters passes the test for enums and is called once per
                // attribute.
                var parameters = method.GetParameters();
                if (!method.IsStatic || parameters.Any(parameter => !parameter.ParameterType.IsEnum))
                    continue;
                // The range cuts the arguments to fit: one parameter gets the attribute, two get
                // the attribute and Power.Turbo. A third enum parameter would make the range
                // throw.
                var arguments = new object[] { attribute, Power.Turbo }[..parameters.Length];
                Check($"{method.Name} for {attribute}", (AssetReference)method.Invoke(null, arguments)!, mustEndByItself: false);
            }
        }
        _faults.AssertNone();
    }

    private static string? NullIfEmpty(string? name) => string.IsNullOrEmpty(name) ? null : name;

    private static bool Flies(MovementType type) =>
        type is MovementType.Projectile or MovementType.Disconnected_Projectile or MovementType.Explosion;

    /// <summary>From all fields, since <c>GetAssetRefs</c> leaves some out.</summary>
    private static IEnumerable<(string Field, AssetReference Reference)> GetReferences(DataAsset record) =>
        from field in record.GetType().GetFields()
        from reference in field.GetValue(record) switch
        {
            AssetReference single => [single],
            IEnumerable<AssetReference> list => list,
            IEnumerable<NamedBaseFX> named => named.Select(entry => entry.baseFXRef),
            IEnumerable<CustomProjectileEvent> events => events.Select(entry => entry.prefabRef),
            _ => [],
        }
        where reference.IsSet
        select (field.Name, reference);

    /// <summary>The object of a template, and the one that it shows.</summary>
    private static List<SceneObject> Make(AssetReference reference)
    {
        // A missing template gives an empty list and not an exception, so that callers can go on
        // and report other faults.
        if (!Assets.Has<Template>(reference.Address))
            return [];
        var item = Assets.Get<Template>(reference.Address)!.Make();
        // The template's own object comes first and the shown ones follow, however deep they are
        // nested. Check and the test of origins rely on that order.
        return item.Get<SpawnSimplePrefabFX>() is { } effect ? [item, .. Make(effect.prefabRef)] : [item];
    }

    /// <summary>
    /// A skill whose fxName matches no record counts as not shaking.
    /// </summary>
    private bool Shakes(SkillDef skill) => _skillRecords.Where(record => record.Name == skill.fxName)
        .SelectMany(GetReferences)
        .SelectMany(named => Make(named.Reference))
        .Any(item => item.Get<AutoCameraShake>() != null || item.Get<CameraShakeFX>() != null);

    private void Check(string place, AssetReference reference, bool mustEndByItself)
    {
        if (reference is AudioClipReference ? !Assets.Has<AudioClip>(reference.Address) : !Assets.Has<Template>(reference.Address))
            _faults.Add(place, $"\"{reference.Address}\" is missing");
        // Sounds and missing templates end here, as Make finds no template to build for them.
        if (Make(reference) is not [var item, ..])
            return;
        if (item.GetAllInChildren<EffectRenderer>(includeInactive: true).Exists(renderer => renderer.Texture == null))
            _faults.Add(place, $"\"{reference.Address}\" lacks a picture");
        if (reference is not BaseFXReference)
            return;
        var effect = item.Get<BaseFX>();
        // An object without BaseFX is a fault in either case, while the duration counts only with
        // mustEndByItself. A duration of 0 is thus a fault for a field like a hit effect, but not
        // for one with "Update" in its name.
        if (effect == null || mustEndByItself && effect.duration <= 0)
            _faults.Add(place, $"\"{reference.Address}\" is no effect that ends");
        // The shown effect gets the same checks for existence and pictures, but its duration is
        // left free.
        if (effect is SpawnSimplePrefabFX showing)
            Check(place, showing.prefabRef, mustEndByItself: false);
    }
}
