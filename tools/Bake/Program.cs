Console.WriteLine("Bake");
