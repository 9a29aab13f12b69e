using MonsterFive.Engine;
using MonsterFive.Gallery;

if (args is ["bench", ..])
    return Benches.Run(args.ElementAtOrDefault(1));
Log.Info("Monster Five");
return 0;
