document.body.textContent = 'Torvane';
